using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_399;

/// <summary>A fixed place under the animal disc, from which the way leads into the home with its id.</summary>
public sealed class Placer_399 : Component
{
    public int id;
}
