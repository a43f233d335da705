/*
 * Opens level 404 for the tests that derive from it and takes it past its opening through the
 * level's own script. Tests then play with steps, or take short cuts: Tell runs script steps, Give
 * fills the inventory and LookAt opens a close-up.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common;
using Zeza_Common.Zeza_Level_404;

namespace Zeza.Tests;

/// <summary>The ninth level with its real scene, after its opening.</summary>
public abstract class DollHospital : IDisposable
{
    readonly GameRun run = new();

    protected DollHospital()
    {
        Open();
        // The script's step is followed by six seconds, so that what it starts is over before a
        // test begins.
        Tell("taskshowfun");
        Do("wait 6");
    }

    protected BaseLevelManager Hub => Find<BaseLevelManager>();
    protected HintManager_404 Hints => Find<HintManager_404>();
    protected string Remark => Hub.AlphaTextManager!.AlphaText.LocalizationKey;

    public void Dispose() => run.Dispose();

    void Open()
    {
        run.Stage.Content.AddFolder(new Workshop(run.Stage.Options).Drafts);
        new Headless(run.Stage).Open("Zeza_404");
    }

    protected T Find<T>() where T : class => run.Stage.Find.First<T>(hiddenToo: true)!;
    protected SceneObject Thing(string name) => new Finder(run.Stage).Thing(name);
    protected void Do(string steps) => new Steps(new Headless(run.Stage)).Do(steps);
    protected void Do(Action deed) => run.Do(deed);
    /// <summary>
    /// Each step gets a run.Do of its own, in the order given, and Find looks the script up anew
    /// each time.
    /// </summary>
    protected void Tell(params string[] steps) => Array.ForEach(steps, step => run.Do(() => Find<LevelManager_404>().Do(step)));
    /// <summary>
    /// Goes by the count in the item's slot, so a used-up item is no longer had.
    /// </summary>
    protected bool Has(int item) => Hub.InventoryObjectManager.FindInventoryObject(item)!.InventorySlot.CurrentCount > 0;

    protected void Give(params int[] items)
    {
        foreach (int item in items) run.Do(() => Hub.InventoryObjectManager.AddInventoryObjectToSlot(item, 0));
    }

    protected void KillAndOpen()
    {
        run.KillAndRestart();
        Open();
        run.Play(1);
    }

    /// <summary>Goes straight to a close-up, whatever lies between.</summary>
    protected void LookAt(int background, int closeUp)
    {
        run.Do(() => Hub.ChangeToBG(background));
        run.Play(1);
        run.Do(() => Hub.ZoomShotManager.OpenNewZoomShot(closeUp));
        run.Play(1);
    }
}
