namespace Game;

/// <summary>An error in a script: the message usually names file and line, the script's call stack follows it.</summary>
public sealed class ScriptException(string message, Exception? inner = null) : Exception(message, inner);
