using System.Runtime.CompilerServices;
using static Zeza_Common.Way;

namespace Zeza_Common;

// What each word does in play, and when the level is opened again. All words are made from this table; their own lines in words/ only say how.
// An example, Kept("LampOn", [Show(Light), StartPlayingAudio(Sounds, 3), Run("Moths")]):
// - Play, when the scene calls the step: the light appears, the sound is heard, the step "Moths" is done.
// - WhatLasts, when the level is opened again: the light is there at once, without the sound. "Moths" is done only if it keeps a key that is still missing; without a key, what lasts of it is repeated.
// - SpelledOut, if the row has a second list, its replay, such as [Show(Light), StartPlayingAudio(Sounds, 4)]: that is done instead, with its sound, since it was asked for.
public abstract partial class LevelScript
{
    static readonly WordTable Words = new()
    {
        // Play, SpelledOut, WhatLasts
        {
            Acts, Acts, Acts,
            nameof(Show), nameof(Hide), nameof(Apply), nameof(ShowNext), nameof(Trigger), nameof(SetFollowOrder),
            nameof(AddClickToZoomShot), nameof(RemoveClickToZoomShot), nameof(OnInnerPanelCompleted),
            nameof(CompleteGivenHints), nameof(OnHintObjectSolved), nameof(CloseClue), nameof(SetCanClickClue),
            nameof(Unlock), nameof(ClueViewed), nameof(ShowSolvingSideHint), nameof(ShowSideHintClue),
            nameof(ShowTaskCompleted), nameof(Keep), nameof(When), nameof(Run)
        },
        {
            Adds, Adds, Adds,
            nameof(PlayAnimation), nameof(SetCanPlay), nameof(SetCanClick), nameof(SetCanDragDrop), nameof(SetCanShowText),
            nameof(CollectInventoryObject), nameof(AddInventoryObjectToSlot), nameof(CanShowSolvingCanvas)
        },
        { Adds, Puts, Puts, nameof(MoveInventoryObjectToSlot) },
        { Acts, Adds, Adds, nameof(LinkClue) },
        { Acts, Puts, Puts, nameof(CompleteLevel) },
        { Acts, Puts, Rests, nameof(ChangeToBG) },
        {
            Acts, Acts, Rests,
            nameof(Passing), nameof(Then), nameof(StartPlayingAudio), nameof(Say), nameof(JustShowTask), nameof(PlayDialogue), nameof(TellNext), nameof(EndDialogue),
            nameof(OpenNewZoomShot), nameof(CloseCurrentZoomShot), nameof(CloseAllZoomShots), nameof(OpenNewInnerPanel), nameof(CloseCurrentInnerPanel),
            nameof(Cover), nameof(SelectClue), nameof(MiniGameOpen), nameof(RemoveInventoryObject)
        },
        {
            Acts, Rests, Rests,
            nameof(InPlay), nameof(RemoveAllOf), nameof(ReturnInventoryObjectToSlot),
            nameof(SetProgressPercent), nameof(CountPart)
        },
    };

    Pass pass;

    /// <summary>Makes the effect of the word that calls this.</summary>
    /// <param name="has">Whether the level's record has already what the word adds to it.</param>
    /// <param name="put">How the word acts in a level that is only just being opened, if that differs.</param>
    Action Word(Action act, Func<bool>? has = null, Action? put = null, [CallerMemberName] string word = "")
    {
        var wayIn = Words[word];
        return () =>
        {
            var way = wayIn(pass);
            if (way == Rests) return;
            if (way != Acts && has?.Invoke() == true) return;
            if (way == Puts && put is not null) put();
            else act();
        };
    }

    /// <summary>An effect of a level's own that belongs to its moment, such as a sound or a view that opens. A replay has it only if it names it.</summary>
    protected Action Passing(Action effect) => Word(effect);

    /// <summary>An effect of a level's own that no replay may repeat: what it does is kept, and would count twice.</summary>
    protected Action InPlay(Action effect) => Word(effect);
}
