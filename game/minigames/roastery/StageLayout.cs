using Zeza.Engine;

namespace Zeza_Common.Zeza_Extra_3;

/// <summary>One stage of the sorter: where its parts stand, the order of its beans, and one way to win it.</summary>
public sealed class StageLayout : DataFile
{
    public const int Colours = 6;

    /// <summary>A wheel or a tin; it travels so far aside, and back.</summary>
    public class Part
    {
        public Vec At;
        public float Travel;
    }

    public sealed class TinPart : Part
    {
        public int Colour;
    }

    /// <summary>A wheel's gate, by the wheel's number from 0.</summary>
    public class GatePart
    {
        public int Wheel;
        public bool Left;
    }

    /// <summary>A chain to the gate on the same side of another wheel.</summary>
    public sealed class Link : GatePart
    {
        public int Other;
    }

    public sealed class Press : GatePart
    {
        /// <summary>From the stage's beginning.</summary>
        public float Seconds;
    }

    public sealed class Stretch
    {
        public Vec From, To;
    }

    /// <summary>Seconds between two beans.</summary>
    public float Delay;

    /// <summary>Their colours, in the order of the throws.</summary>
    public List<int> Beans = [];

    public List<Part> Wheels = [];
    public List<TinPart> Tins = [];
    public List<Stretch> Slides = [], Chutes = [];
    public List<GatePart> Locks = [];
    public List<Link> Links = [];
    public List<Press> Solution = [];

    public static string FileOf(int index) => $"games/3/stages/{index + 1:00}";

    public override IEnumerable<string> Check()
    {
        if (Delay < 1) yield return "expected a second at least between two beans";
        if (Beans is [] || !Beans.Order().SequenceEqual(Tins.Select(tin => tin.Colour).Order())) yield return "expected one bean for each tin";
        if (Beans.Exists(colour => colour is < 0 or >= Colours)) yield return $"expected colours from 0 to {Colours - 1}";
        var named = Locks.Concat(Links).Concat(Solution).Select(gate => gate.Wheel).Concat(Links.Select(link => link.Other));
        if (Wheels is [] || named.Any(wheel => wheel < 0 || wheel >= Wheels.Count)) yield return "a gate is named whose wheel isn't there";
    }
}
