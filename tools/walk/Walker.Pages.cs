/*
 * Clears away what lies over the level, so that the walk can go on. Rest calls ClosePage before
 * each look at whether the player is free, and a true starts its calm anew. ClosePage first agrees
 * to an open question, then tries the keys from Pages in their order, and last an open bag and the
 * phone. One call taps one thing at most, so it is repeated until nothing is left.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// What comes up over a level and has to be closed or answered.
internal sealed partial class Walker
{
    (string Page, Button Key)[] waysOn = [];
    /// <summary>
    /// The sitting for which waysOn was gathered; a restart makes another, with buttons of its own.
    /// </summary>
    Sitting? waysOnOf;

    // The whole game asks with its own slip.
    Button? Question => Array.Find(now.All<ZezaPopUpPage>(), page => page.Object.ShownInScene)?.YesButton
        ?? (PageKeys.Topmost is { } page && page.Get<PopUpPage>() is not null ? page.Enter : null);

    IEnumerable<(string Page, IEnumerable<Button?> Keys)> Pages()
    {
        yield return ("question", now.All<ZezaPopUpPage>().Select(page => page.YesButton));
        yield return ("store", now.All<ZezaStorePage>().Select(page => page.CloseButton));
        yield return ("settings", now.All<ZezaSettingsPage>().Select(page => page.CloseButton));
        yield return ("letter", [Hub.TaskManager.StartEndTextPanel.StartEndCloseButton]);
        yield return ("choice", now.All<DynamicGameplayManager>().Select(choice => way.Solves ? choice.OptionBButton : choice.OptionAButton)); // So the ways together take both.
        yield return ("clue page", now.All<SolvingHintPanelManager>().Select(pages => pages.CloseButton));
        yield return ("help page", now.All<HelpedHost>().Select(host => host.CloseHintButton));
        yield return ("race", now.All<PuzzleManager>().Select(host => host.ChallengeDeclineButton));
        yield return ("no moves left", now.All<PuzzleManager>().Select(host => host.OutOfMovesResetButton));
        // Only reset buttons on the lose canvas count, or a game still being played would be begun
        // anew.
        yield return ("lost", now.All<MiniGameManager>().SelectMany(host => host.ResetButtons.Where(key => IsOn(host.MiniGameLoseCanvas, key))));
        // Hidden buttons are taken too, since the list is gathered once per sitting and would miss
        // those shown later.
        yield return ("all found", now.All<HiddenGameManager>().SelectMany(game => game.CollectObjectPanel.GetInChildren<Button>(hiddenToo: true)));
        yield return ("deed in a story", now.All<PageKeys>().Where(keys => keys.Object.GetInParents<Blocker>()?.Get<Animator>() is not null).Select(keys => keys.Enter));
        yield return ("differences", now.All<SpotDifferenceManager>().Where(game => !IsNeeded(game)).Select(game => game.BackButton));
        // Talk is cut short here only if the walk neither solves games nor takes pictures.
        if (way.Solves || sheet is not null) yield break;
        yield return ("talk", now.All<CutsceneDialogue>().SelectMany(talk => new[] { talk.skipBtn, talk.closeBtn }));
        yield return ("talk", now.All<BaseCutsceneManager>().Select(talk => talk.CloseButton));

        static bool IsOn(SceneObject? page, Button key) => page is not null && key.Object.IsBelow(page);
    }

    /// <summary>Closes or answers the page that lies on top, and says whether there was one.</summary>
    bool ClosePage()
    {
        // Conditions within Pages, such as IsNeeded, are thus judged once per sitting, and missing
        // buttons drop out.
        if (waysOnOf != now) (waysOnOf, waysOn) = (now, [.. Pages().SelectMany(page => page.Keys.OfType<Button>().Select(key => (page.Page, key)))]);
        if (Question is { } yes && now.TryTap(yes)) return true;
        foreach (var (page, key) in waysOn)
        {
            if (!now.CanTap(key)) continue;
            Player.Play(0.5f); // It may still be sliding in.
            sheet?.Take(Player, page, onlyOnce: page == "question");
            now.FillPurse();
            // Even if the key was covered meanwhile, the answer is true, so that Rest looks again.
            if (now.TryTap(key)) Note($"{page}: {key.Object.Name}");
            return true;
        }
        if (Array.Find(now.All<HiddenObjectBagManager>(), bag => bag is { IsOpen: true, CanOpenClose: true }) is { } open)
            return now.TryTap(open.OpenCloseBagButton);

        // The phone stays up for as long as its second page is open.
        return Hub.TaskManager.LevelPhone.ShowsDifferences && now.TryTap(Hub.TaskManager.LevelPhone.PhoneDownButton);
    }
}
