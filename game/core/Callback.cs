namespace Game;

/// <summary>Called without values, as at the end of a fade, a dialog, a timer or a path.</summary>
public delegate void Callback();

/// <summary>Called with one value.</summary>
public delegate void Callback<in T>(T value);

/// <summary>Called with the values that were given when it was registered.</summary>
public delegate void CallbackWithParam(object?[] args);
