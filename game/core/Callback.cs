namespace Game;

/// <summary>The end of a fade, a dialog, a timer, a path.</summary>
public delegate void Callback();

/// <summary>An event that carries one value.</summary>
public delegate void Callback<in T>(T value);

/// <summary>An event that carries the values it was registered with.</summary>
public delegate void CallbackWithParam(object?[] args);
