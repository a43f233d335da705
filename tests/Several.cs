/*
 * Adds two checks to Assert itself. Both pair the conditions with the caller's own text for them
 * and hand them to one shared check, which fails once and names whatever is off.
 */
using Written = System.Runtime.CompilerServices.CallerArgumentExpressionAttribute;

namespace Zeza.Tests;

/// <summary>Asserts that all of several things are so, or none of them, and names those that aren't as they should be.</summary>
static class Several
{
    extension(Assert)
    {
        // A condition that is left out defaults to the wanted value, here true and below false, so
        // it is never reported and its missing text never shown.
        public static void AllTrue(bool a, bool b, bool c = true, bool d = true,
            [Written(nameof(a))] string? whatA = null, [Written(nameof(b))] string? whatB = null,
            [Written(nameof(c))] string? whatC = null, [Written(nameof(d))] string? whatD = null) =>
            Check(true, (a, whatA), (b, whatB), (c, whatC), (d, whatD));

        public static void NoneTrue(bool a, bool b, bool c = false, bool d = false,
            [Written(nameof(a))] string? whatA = null, [Written(nameof(b))] string? whatB = null,
            [Written(nameof(c))] string? whatC = null, [Written(nameof(d))] string? whatD = null) =>
            Check(false, (a, whatA), (b, whatB), (c, whatC), (d, whatD));
    }

    static void Check(bool wanted, params (bool Is, string? What)[] things)
    {
        var wrong = things.Where(thing => thing.Is != wanted).Select(thing => thing.What).ToList();
        if (wrong.Count > 0) Assert.Fail($"Expected to be {wanted}: {string.Join("; ", wrong)}");
    }
}
