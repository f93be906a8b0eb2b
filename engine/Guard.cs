namespace Engine;

/// <summary>Runs a call whose failure must not end the frame: the exception is logged with its stack, the next call runs.</summary>
public static class Guard
{
    public static void Run(Action call, object? owner = null)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log.Exception(e, owner is Component c ? $"{c.GetType().Name} of \"{c.Object.Name}\"" : owner?.ToString() ?? "");
        }
    }

    public static void Run<T>(Action<T> call, T argument, object? owner = null)
    {
        try
        {
            call(argument);
        }
        catch (Exception e)
        {
            Log.Exception(e, owner?.ToString() ?? "");
        }
    }
}
