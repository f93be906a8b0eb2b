using System.Globalization;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Numbers and dates read and write the same everywhere: tables and saves travel between machines.</summary>
internal static class Culture
{
    [ModuleInitializer]
    internal static void Settle() =>
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
}
