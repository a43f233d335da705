using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>In which folder of the cache the bundle of each level lies.</summary>
public static class AddressableBundleName
{
    const int Levels = 880; // with those of chapters to come

    public static IReadOnlyDictionary<int, string> BundleName { get; } =
        Enumerable.Range(1, Levels).ToDictionary(level => level, level => Downloads.FolderOf(UtilityClass.GetZezaAddressableBundleName(level)));
}
