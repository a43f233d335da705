/*
 * Packs one small level three times in a temporary folder and checks that Pack names a bundle only
 * when its content has changed.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class ContentPackerTests
{
    [Fact]
    public void An_update_is_packed_although_its_files_are_older_than_the_last_packing()
    {
        var folder = Directory.CreateTempSubdirectory("zeza-pack-").FullName;
        var (content, target) = (Path.Combine(folder, "content"), Path.Combine(folder, "bundles"));
        var level = Directory.CreateDirectory(Path.Combine(content, "levels", "30")).FullName;
        // The folder gets the old date as well, or its fresh time would give the change away.
        void Install(string text, int month)
        {
            var (scene, changed) = (Path.Combine(level, "Zeza_30.scene"), new DateTime(2001, month, 1));
            File.WriteAllText(scene, text);
            File.SetLastWriteTimeUtc(scene, changed);
            Directory.SetLastWriteTimeUtc(level, changed);
        }

        Install("first", month: 1);
        var bundle = Path.Combine(target, Assert.Single(ContentPacker.Pack(content, target)));
        Assert.Empty(ContentPacker.Pack(content, target));

        // February 2001 is later than the first install but long before the first packing, so
        // comparing dates with the bundle's own wouldn't find it. The leftover .new file mustn't
        // stop the packing either.
        Install("second", month: 2);
        File.WriteAllText(bundle + ".new", "what a packing leaves that was cut off");
        Assert.Single(ContentPacker.Pack(content, target));
        using (var packed = Bundle.Open(bundle)) Assert.Equal("second"u8, packed.Read("levels/30/Zeza_30.scene")!);
        Directory.Delete(folder, recursive: true);
    }
}
