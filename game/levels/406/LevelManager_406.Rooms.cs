namespace Zeza_Common.Zeza_Level_406;

// What is done in each of the four rooms.
public sealed partial class LevelManager_406
{
    const int CabinetView = 21; // a close-up

    // Animations, by what moves.
    const int Curtain = 0, BowingLion = 2, Projector = 3, Lion = 5, CellarHatch = 6, Spotlight = 7, LitPlaybill = 8, Theatre = 9, Kings = 10, Emblem = 12,
        LightTable = 14, MetalDoor = 15, CandleStand = 16, Cabinet = 17, Grating = 20, SafeDoor = 21, UsherWakes = 22, StageModel = 23, Usher = 24,
        UsherBows = 25, BalconyDoor = 26, GlassFront = 31, ArcLamp = 32, FilmGate = 33, TornPoster = 34;

    Step[] Foyer =>
    [
        // The projector has its current, and the ball lies before the eye of the curtain.
        .. Parts(
            [Kept("ProjectorDrag", [Unlock(Track), CanShowSolvingCanvas(BG1Sol)]), "SolCoplete"],
            Kept("ClickBtn", [Show(clickbutton)])),
        // So long the curtain takes to rise.
        Kept("PlugDoorOpen",
            [PlayAnimation(Curtain, 0), CloseCurrentZoomShot(seconds: 14), CompleteGivenHints(21), SelectClue(19, next: 23)]),
        Kept("LampLit", [SetCanClick(Projector, 2)]),

        // Mirror, chain and slide send its light over the lions.
        .. Parts(["MainClick", "ChainClick", "sliderdrag"], Kept("ClickBtn1", [Show(RayButton), SetCanClick(Projector, 4)])),
        Kept("StatueRay", [SetCanPlay(Lion, 0)]),
        Kept("StatueDrag", [SetCanDragDrop(Lion, 1, 2)]),
        Kept("Statue", [CompleteGivenHints(24), PlayAnimation(Lion, 3)]),
        Step("BGStatueFall", [CloseAllZoomShots(), PlayAnimation(BowingLion, 0)]),
        Step("UGOpen", [PlayAnimation(CellarHatch, 0)]),
        Kept("SliderOut", [SetCanPlay(Projector, 5)]),
        Kept("RemoveBattery", [], replay: [RemoveInventoryObject(Battery)]),
    ];

    Step[] Cellar =>
    [
        Kept("ProjectorBG2", [SetCanDragDrop(Spotlight, 0, 1)]),
        Step("PFRAYBG2", [PlayAnimation(LitPlaybill, 0), Run("False")]),
        Kept("False", [Hide(Visi)]),

        // The puppets hang, and their playbill was read.
        .. Parts(
            [
                Kept("PFClue", [CompleteGivenHints(37, 38), SelectClue(38)]),
                Kept("SolView", [Show(SolvingToy), Hide(SolvingToy1)], replay: [When(() => !IsSaved("ToyCom"), Show(SolvingToy), Hide(SolvingToy1))]),
            ],
            Step("PuppetsReady", [Unlock(toys), CanShowSolvingCanvas(ToySolvingManager)])),
        Step("ToySolComplete", "ToyCom", [PlayAnimation(Theatre, 2), CompleteGivenHints(42), SelectClue(39, next: 43)]),
        Step("PieceDragComplete", "Emblem", [PlayAnimation(Emblem, 2)]),
        Step("StatueDragBoxBG2", "BoxOpen", [PlayAnimation(Kings, 2), SelectClue(45, next: 49)]),
        Step("MwtalDoorBG", [PlayAnimation(MetalDoor, 0)]),
    ];

    Step[] CuttingRoom =>
    [
        Kept("Solpop", [PlayAnimation(LightTable, 1), CanShowSolvingCanvas(BG3XOSOlving)]),
        Step("XOSolCompleted", [PlayAnimation(LightTable, 2), CompleteGivenHints(69), SelectClue(67), Run("StripsLit")]),
        Kept("CandleDrag", [SetCanDragDrop(CandleStand, 0)]),
        Kept("RemoveCandle", [RemoveAllOf(Candles)]),
        Step("CandleInsideClue", "ClueCandle", [PlayAnimation(CandleStand, 3)]),

        // The strips have their light from the table, and their rule from the writing, which is read as soon as it shows.
        .. Parts(
            [
                AsSoonAs(() => IsSaved("PicturesJoined"), Kept("StripsLit", [() => Strips.LockedLocalizationText = "L406_Stories_Locked"])),
                Once(Kept("ClueBG3", [CompleteGivenHints(73)])),
            ],
            Step("StripsReady", [Unlock(Strips), CanShowSolvingCanvas(BG3ClueSOl)])),
        Kept("ToyWrkSolComplete",
            [SetCanPlay(Cabinet, 0), OpenNewZoomShot(CabinetView), Hide(StripsButton), Show(CabinetButton), CompleteGivenHints(75), SelectClue(76),
             SetCanClickClue(70, false), SetCanClickClue(85, true), SetCanDragDrop(CandleStand, 4)]),
        Kept("OpenBG3Gate", [SetCanPlay(Grating, 0), CloseAllZoomShots(), Run("Gate")]),
        Kept("Gate", [PlayAnimation(Grating, 0)]),
    ];

    Step[] ProjectionRoom =>
    [
        Step("ToProjection", [Run("FourthBGCutScene"), ChangeToBG(3)]),

        // The poster comes together, and takes the place of its pieces two seconds later.
        Step("PosterLookedAt", [When(() => IsAllCollected(PosterPieces, PasteBrush), Run("InerSymbolview"))]),
        Once(Kept("InerSymbolview", [PlayAnimation(TornPoster, 0), RemoveInventoryObject(PasteBrush), Then(2, "InerSymbolview1")])),
        Kept("InerSymbolview1", [Run("Remcard"), AddInventoryObjectToSlot(Poster), Run("CardClueIner")]),
        Kept("Remcard", [RemoveAllOf(PosterPieces)]),
        // The wheels turn once the poster was read. Skipping them also takes the knob, or it would be left over.
        .. Parts(
            [Kept("CardClueIner", [Unlock(Safe), CompleteGivenHints(131), SelectClue(131), Hide(Text)]), "KnobOn"],
            Step("SafeReady", [CanShowSolvingCanvas(MainBoxSol)])),

        Step("GlassBreak", "glass", [PlayAnimation(GlassFront, 0)]),
        Kept("MainBoxSolComplete", [CloseCurrentZoomShot(), PlayAnimation(SafeDoor, 1), SetCanDragDrop(FilmGate, 0), CompleteGivenHints(116)]),
        Step("BGFireAni", "FireZni", [PlayAnimation(ArcLamp, 0), RemoveInventoryObject(Poster)]),

        Kept("PuzzComplete", [PlayAnimation(StageModel, 0), CompleteGivenHints(101, 102)]),
        Kept("rodsrtoreinventory", [MoveInventoryObjectToSlot(Rods)]),

        Kept("ManClue", [SetCanPlay(UsherWakes, 0)]),
        Kept("ClueViewMannextDrag", [SetCanDragDrop(Usher, 0)]),
        Step("HandDragTrue", "HandLegDragTrue", [SetCanDragDrop(Usher, 1)]),
        Kept("LegDragTrue", [SetCanDragDrop(Usher, 2)]),
        Kept("RemoveHand", [], replay: [RemoveInventoryObject(Hand)]),
        Kept("RemoveLeg", [], replay: [RemoveInventoryObject(Leg)]),
        // With his hand and his leg he also gets what goes over them, if it was found.
        Step("HandOn", [When(() => IsAllCollected(Glove), Run("GloveOn"))]),
        Step("LegOn", [When(() => IsAllCollected(Shoe), Run("ShoeOn"))]),
        Kept("GloveOn", [PlayAnimation(Usher, 3), RemoveInventoryObject(Glove), CompleteGivenHints(123)]),
        Kept("ShoeOn", [PlayAnimation(Usher, 4), RemoveInventoryObject(Shoe), CompleteGivenHints(124)]),
        Kept("PinDragToy", [SetCanDragDrop(Usher, 7)]),
        Step("PushToyCompleteBG", [CloseAllZoomShots(), PlayAnimation(UsherBows, 0)]),
        Step("LastBgDoorOpen", [PlayAnimation(BalconyDoor, 0)]),
    ];
}
