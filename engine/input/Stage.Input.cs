/*
 * Creates the stage's pointer and keys when first asked for.
 */
namespace Zeza.Engine;

public sealed partial class Stage
{
    public Pointer Pointer => field ??= new Pointer(this);
    public Keys Keys => field ??= new Keys();
}
