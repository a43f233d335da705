using System.Globalization;
using System.Runtime.CompilerServices;

namespace Zeza.Tests;

/// <summary>Lets all tests run as on a German player's machine, where a half is 0,5: files, scenes and servers must not care.</summary>
static class ForeignNumbers
{
    [ModuleInitializer]
    internal static void Use() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
}
