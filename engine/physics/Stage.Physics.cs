/*
 * Gives a stage its one physics world, made when first asked for.
 */
namespace Zeza.Engine;

public sealed partial class Stage
{
    public Physics Physics => field ??= new Physics();
}
