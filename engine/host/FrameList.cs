/*
 * Keeps the enabled components that pass wants, and calls them from Run, sorted anew only after a
 * change.
 */
namespace Zeza.Engine;

/// <summary>The active components that want one kind of call each frame, in their order.</summary>
internal sealed class FrameList(Func<Component, bool> wants, Action<Component> call)
{
    readonly HashSet<Component> members = [];
    Component[] inOrder = [];
    bool changed;

    public void Changed(Component component)
    {
        if (!wants(component)) return;
        changed |= component.Enabled ? members.Add(component) : members.Remove(component);
    }

    public void Run()
    {
        if (changed)
        {
            inOrder = [.. members.OrderBy(c => c.Callbacks.Order).ThenBy(c => c.Sequence)];
            changed = false;
        }
        // Calls may switch components while this array is walked: one newly added waits for the
        // next Run, one switched off is skipped.
        foreach (var component in inOrder)
            if (component.Enabled && component.Started && !component.Destroyed) Guard.Run(component, call);
    }
}
