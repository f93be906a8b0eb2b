namespace Game;

/// <summary>The choice of one general out of a list.</summary>
public partial class GeneralSelectPanel_New
{
    public static void Show(List<string> generals, Callback<string> callback)
    {
    }
}
