using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>The members of a map that scripts and serialisers need without knowing its types.</summary>
public interface IOrderedMap
{
    int Count { get; }
    bool Contains(object key);
    IEnumerable<KeyValuePair<object, object?>> Entries { get; }

    /// <summary>The value at a key; the default value (null, 0) where the key is missing, and null where it is of another type.</summary>
    object? Find(object key);

    /// <summary>Stores a value; a null value removes the key.</summary>
    void Put(object key, object? value);
}

/// <summary>
/// A map that iterates in insertion order, also after removals. Replacing a value and renaming a key keep the entry's
/// place. Reading a missing key by the indexer gives the default value (null, 0), as tables and scripts expect.
/// The map may change while it is walked: entries added meanwhile are visited, removed ones are not.
/// </summary>
public sealed class OrderedMap<TKey, TValue> : IEnumerable<KeyValuePair<TKey, TValue>>, IOrderedMap
    where TKey : notnull
{
    private struct Slot
    {
        public TKey Key;
        public TValue Value;
        public bool Live;
    }

    private readonly Dictionary<TKey, int> _places;
    private Slot[] _slots = new Slot[4];
    private int _used;
    private int _walkers;

    public OrderedMap() : this(null) { }

    public OrderedMap(IEqualityComparer<TKey>? comparer) => _places = new(comparer);

    public int Count => _places.Count;

    public IEnumerable<TKey> Keys => this.Select(e => e.Key);

    public IEnumerable<TValue> Values => this.Select(e => e.Value);

    [MaybeNull]
    public TValue this[TKey key]
    {
        get => _places.TryGetValue(key, out var place) ? _slots[place].Value : default;
        set
        {
            if (_places.TryGetValue(key, out var place))
                _slots[place].Value = value!;
            else
                Append(key, value!);
        }
    }

    /// <summary>Adds a new entry at the end; a key that is there already is an error.</summary>
    public void Add(TKey key, TValue value)
    {
        if (_places.ContainsKey(key))
            throw new ArgumentException($"The map has the key \"{key}\" already.");
        Append(key, value);
    }

    public bool ContainsKey(TKey key) => _places.ContainsKey(key);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        if (_places.TryGetValue(key, out var place))
        {
            value = _slots[place].Value;
            return true;
        }
        value = default;
        return false;
    }

    public bool Remove(TKey key)
    {
        if (!_places.Remove(key, out var place))
            return false;
        _slots[place] = default;
        return true;
    }

    /// <summary>Gives an entry another key in the same place. False where the old key is missing or the new one taken.</summary>
    public bool Rename(TKey oldKey, TKey newKey)
    {
        if (_places.ContainsKey(newKey) || !_places.Remove(oldKey, out var place))
            return false;
        _places[newKey] = place;
        _slots[place].Key = newKey;
        return true;
    }

    public void Clear()
    {
        _places.Clear();
        Array.Clear(_slots, 0, _used);
        if (_walkers == 0)
            _used = 0;
    }

    /// <summary>The entry at a position of the present order; walks the map.</summary>
    public KeyValuePair<TKey, TValue> ElementAt(int index) => Enumerable.ElementAt(this, index);

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator()
    {
        _walkers++;
        try
        {
            for (var i = 0; i < _used; i++)
            {
                if (_slots[i].Live)
                    yield return new(_slots[i].Key, _slots[i].Value);
            }
        }
        finally
        {
            _walkers--;
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    IEnumerable<KeyValuePair<object, object?>> IOrderedMap.Entries =>
        this.Select(e => new KeyValuePair<object, object?>(e.Key, e.Value));

    bool IOrderedMap.Contains(object key) => key is TKey k && ContainsKey(k);

    object? IOrderedMap.Find(object key) => key is TKey k ? this[k] : null;

    void IOrderedMap.Put(object key, object? value)
    {
        if (value is null)
            Remove((TKey)key);
        else
            this[(TKey)key] = (TValue)value;
    }

    private void Append(TKey key, TValue value)
    {
        if (_used == _slots.Length)
            MakeRoom();
        _places[key] = _used;
        _slots[_used++] = new Slot { Key = key, Value = value, Live = true };
    }

    /// <summary>Closes the gaps of removed entries if there are many, otherwise grows. Never moves entries under a walker.</summary>
    private void MakeRoom()
    {
        if (_walkers > 0 || _places.Count > _used / 2)
        {
            Array.Resize(ref _slots, _slots.Length * 2);
            return;
        }
        var next = 0;
        for (var i = 0; i < _used; i++)
        {
            if (!_slots[i].Live)
                continue;
            _slots[next] = _slots[i];
            _places[_slots[next].Key] = next;
            next++;
        }
        Array.Clear(_slots, next, _used - next);
        _used = next;
    }
}
