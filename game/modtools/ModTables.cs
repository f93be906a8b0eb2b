// The tables that the editors work on: records by their keys, and in a record texts by their names, both in the order of the
// file. Element i of a list called Name stands under "Name_Item<i>".
global using ModRecord = Engine.OrderedMap<string, string>;
global using ModTable = Engine.OrderedMap<string, Engine.OrderedMap<string, string>>;
