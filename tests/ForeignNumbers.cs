using System.Globalization;
using System.Runtime.CompilerServices;

namespace Zeza.Tests;

/// <summary>Lets all tests run as on the machine of a German player in Tokyo, where a half is 0,5 and the day begins nine hours early: files, scenes and servers must not care.</summary>
static class ForeignNumbers
{
    [ModuleInitializer]
    internal static void Use()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        Environment.SetEnvironmentVariable("TZ", "Asia/Tokyo");
        TimeZoneInfo.ClearCachedData();
    }
}
