/*
 * Builds a playable room for tests from one scene text and drives it as a player would, with taps
 * and drags on a headless stage. The constructor writes the scene to a temporary folder and opens
 * it; on loading, Listen takes the level's hub and hooks the events of the items and the door,
 * which then gather in Heard. Tests put things on the bar with Give, act with Tap and Drop, let
 * time pass with Play, and read the outcome through Tell and OnBar. KillAndOpen restarts the game
 * and loads the same scene again, so that what was saved can be checked.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A room with things to take and a door to use them on, made of the parts that all levels share, and played with the pointer.</summary>
sealed class ItemLevel : IDisposable
{
    /// <summary>
    /// The numbers tie the parts together, and tests rely on them. InventoryUniqueID names the
    /// UniqueID of an InventoryObject: the door (animation 4) takes kind 0, the key, for step 0,
    /// goes on to step 1 through CanDoNextAnim, and takes kind 2, the oil, for step 2. In the
    /// chest, animations 6 and 7 take kinds 10 and 11, and the slit, 8, has two steps that both
    /// name kind 1, the coin. Kinds 10 to 15 have no TriggerButton, so nothing in the room yields
    /// them and a test has to hand them out. The door's clips last 0.5 each, which sets how long
    /// tests play.
    /// </summary>
    const string Room = """
        <scene uses="Zeza_Common">
          <template id="thing" size="60,60"><Picture/><Button/></template>
          <object id="room">
            <copy of="thing" id="key" at="-300,100"/>
            <copy of="thing" id="coin-0" at="-200,100"/><copy of="thing" id="coin-1" at="-100,100"/><copy of="thing" id="coin-2" at="0,100"/>
            <copy of="thing" id="oil" at="100,100"/>
            <copy of="thing" id="map" at="200,100"/>
            <object id="door" at="-300,-100" size="120,120">
              <Picture/><AnimationController/>
              <animator>
                <clip name="shut"/>
                <clip name="unlock"><move for="0.5" by="10,0"/></clip>
                <clip name="open"><move for="0.5" by="50,0"/></clip>
                <clip name="oiled"><turn for="0.5" to="20"/></clip>
              </animator>
            </object>
            <object id="box" at="0,-100" size="120,120"><Picture/><OnPlayAnimation BaseLevelManager="#hud"/></object>
            <object id="nest" at="300,-100" size="120,120">
              <Picture/>
              <HiddenObjectItemPlayAnimation BaseLevelManager="#hud">
                <Animations>
                  <AnimationTypes UniqueID="0" AnimationTriggerType="DragDrop" InventoryUniqueID="1" CanDragDrop="true" OnDroppedWrong="#wrong.show()" OnCompleted="#secret.show()"/>
                </Animations>
              </HiddenObjectItemPlayAnimation>
            </object>
            <object id="sign" hidden="true"/>
            <object id="flap" at="400,-100" size="60,60"><Picture/><Button/></object>
            <object id="stone" at="300,250" size="50,50"><Picture/><HiddenObjectItemDrag CanDrag="true" HiddenObjectItemInitialPosition="#stones"/></object>
            <object id="pebble" at="200,250" size="50,50"><Picture/><HiddenObjectItemDrag CanDrag="true" HiddenObjectItemInitialPosition="#beach"/></object>
            <object id="stones" at="300,250"/><object id="beach" at="200,250"/>
            <object id="well" at="400,100" size="80,80">
              <Picture/>
              <HiddenObjectItemDropArea BaseLevelManager="#hud" HiddenObjectItemDrag="#stone">
                <Animations><AnimationTypes CanDragDrop="true" DoNextOnComplete="OpenIP" NextID="7" OnCompleted="#secret.show()"/></Animations>
              </HiddenObjectItemDropArea>
            </object>
            <copy of="thing" id="to-shelf" at="-400,250"/>
            <object id="wrong" hidden="true"/>
            <object id="secret" hidden="true"/>
          </object>
          <object id="views" order="3">
            <object id="shelf" hidden="true">
              <object id="hook" size="80,80">
                <Picture/>
                <HiddenObjectItemPlayAnimation BaseLevelManager="#hud"><Animations><AnimationTypes AnimationTriggerType="DragDrop" InventoryUniqueID="0" CanDragDrop="true"/></Animations></HiddenObjectItemPlayAnimation>
              </object>
              <object id="second-hook" at="-200,0" size="80,80" hidden="true">
                <Picture/>
                <HiddenObjectItemPlayAnimation BaseLevelManager="#hud"><Animations><AnimationTypes AnimationTriggerType="DragDrop" InventoryUniqueID="7" CanDragDrop="true"/></Animations></HiddenObjectItemPlayAnimation>
              </object>
              <copy of="thing" id="to-chest" at="200,0"/>
            </object>
            <object id="chest" hidden="true">
              <object id="lock" size="80,80"><Picture/><AnimationController/></object>
              <object id="second-lock" at="150,0" size="80,80"><Picture/><AnimationController/></object>
              <object id="slit" at="-150,0" size="80,80"><Picture/><AnimationController/></object>
              <object id="lid" size="200,200" hidden="true"><Picture/><Button/></object>
            </object>
          </object>
          <object id="script"><SceneScript><SceneSteps Key="bag given" Holds="#bag.OnHiddenPageProcessStarted()"/></SceneScript></object>
          <copy of="Level/CloseUps" id="close-ups">
            <NewZoomShotManager>
              <ZoomShots Name="Drawer" UniqueID="5" TriggerButton="#map" ZoomShotObject="#secret" NumberOfCollectableObjects="1" DoNextOnComplete="OpenIP" NextID="7"/>
              <ZoomShots Name="Shelf" UniqueID="6" TriggerButton="#to-shelf" ZoomShotObject="#shelf" CanClick="true"/>
              <ZoomShots Name="Chest" UniqueID="8" TriggerButton="#to-chest" ZoomShotObject="#chest" CanClick="true"/>
            </NewZoomShotManager>
            <NewInnerPanelManager><InnerPanels Name="Map" UniqueID="7" InnerPanel="#secret" CanClick="true"/></NewInnerPanelManager>
          </copy>
          <copy of="Level/Inventory" id="inventory">
            <InventoryObjectManager>
              <InventoryObject Name="Key" UniqueID="0" TotalCount="1" LocalizationText="key">
                <Collectables UniqueID="0" TriggerButton="#key" CanClick="true" ObjectLifeTime="1" IsChangeVisual="true"><InteractionState objectsToShow="#sign"/></Collectables>
              </InventoryObject>
              <InventoryObject Name="Coin" UniqueID="1" TotalCount="3" LocalizationText="coin">
                <Collectables UniqueID="0" TriggerButton="#coin-0" CanClick="true" ObjectLifeTime="1"/>
                <Collectables UniqueID="1" TriggerButton="#coin-1" CanClick="true" ObjectLifeTime="1"/>
                <Collectables UniqueID="2" TriggerButton="#coin-2" CanClick="true" ObjectLifeTime="1"/>
              </InventoryObject>
              <InventoryObject Name="Oil" UniqueID="2" TotalCount="1" LocalizationText="oil">
                <Collectables UniqueID="0" TriggerButton="#oil" CanClick="true" ObjectLifeTime="2"/>
              </InventoryObject>
              <InventoryObject Name="Map" UniqueID="3" TotalCount="1" LocalizationText="map" HasInnerPanel="true" InnerPanelIDToOpen="7">
                <Collectables UniqueID="0" TriggerButton="#map" CanClick="true" ObjectLifeTime="1"/>
              </InventoryObject>
              <InventoryObject Name="A" UniqueID="10" LocalizationText="A" TotalCount="1"><Collectables UniqueID="0" ObjectLifeTime="1"/></InventoryObject>
              <InventoryObject Name="B" UniqueID="11" LocalizationText="B" TotalCount="1"><Collectables UniqueID="0" ObjectLifeTime="1"/></InventoryObject>
              <InventoryObject Name="C" UniqueID="12" LocalizationText="C" TotalCount="1"><Collectables UniqueID="0" ObjectLifeTime="1"/></InventoryObject>
              <InventoryObject Name="D" UniqueID="13" LocalizationText="D" TotalCount="1"><Collectables UniqueID="0" ObjectLifeTime="1"/></InventoryObject>
              <InventoryObject Name="E" UniqueID="14" LocalizationText="E" TotalCount="1"><Collectables UniqueID="0" ObjectLifeTime="1"/></InventoryObject>
              <InventoryObject Name="Letter" UniqueID="15" LocalizationText="Letter" TotalCount="1"><Collectables UniqueID="0" ObjectLifeTime="1" ZoomShotIndex="5"/></InventoryObject>
            </InventoryObjectManager>
          </copy>
          <copy of="Level/Bag" id="bag">
            <BaseHiddenObjectManager IsAllCollected="true">
              <HiddenObjects Name="Shell" UniqueID="0" SlotIndex="0" LocalizationText="shell"/>
              <HiddenObjects Name="Feather" UniqueID="1" SlotIndex="1" LocalizationText="feather"/>
            </BaseHiddenObjectManager>
          </copy>
          <copy of="Level/Hud" id="hud" ProgressManager.totalObjectCount="10">
            <BaseLevelManager CurrentLevelName="Room" BGs="#room" ZoomShots="#views"/>
            <AnimationManager>
              <Animations Name="Door" UniqueID="4" Animator="#door" AnimationsControllerScript="#door">
                <AnimationTypes UniqueID="0" AnimationTriggerType="DragDrop" InventoryUniqueID="0" TriggerName="unlock" CanDragDrop="true" DoNextOnComplete="CanDoNextAnim"/>
                <AnimationTypes UniqueID="1" TriggerName="open" CanShowText="true" LocalizationText="ajar"><InteractionState objectsToShow="#secret"/></AnimationTypes>
                <AnimationTypes UniqueID="2" AnimationTriggerType="DragDrop" InventoryUniqueID="2" TriggerName="oiled" CanDragDrop="true"/>
              </Animations>
              <Animations Name="Lock" UniqueID="6" AnimationsControllerScript="#lock">
                <AnimationTypes UniqueID="0" AnimationTriggerType="DragDrop" InventoryUniqueID="10" CanDragDrop="true"/>
              </Animations>
              <Animations Name="Second lock" UniqueID="7" AnimationsControllerScript="#second-lock">
                <AnimationTypes UniqueID="0" AnimationTriggerType="DragDrop" InventoryUniqueID="11" CanDragDrop="true"/>
              </Animations>
              <Animations Name="Slit" UniqueID="8" AnimationsControllerScript="#slit">
                <AnimationTypes UniqueID="0" AnimationTriggerType="DragDrop" InventoryUniqueID="1" CanDragDrop="true" DoNextOnComplete="CanDoNextAnim"/>
                <AnimationTypes UniqueID="1" AnimationTriggerType="DragDrop" InventoryUniqueID="1"/>
              </Animations>
              <Animations Name="Flap" UniqueID="5">
                <AnimationTypes UniqueID="0" AnimationTriggerType="Clicking" TriggerButton="#flap" CanClick="true"><InteractionState objectsToHide="#flap #sign"/></AnimationTypes>
              </Animations>
            </AnimationManager>
          </copy>
        </scene>
        """;

    /// <summary>
    /// Lives as long as this object, across each restart and reopening; the objects of the level do
    /// not, and are looked up again through it.
    /// </summary>
    readonly GameRun run = new();
    /// <summary>
    /// The system gives each instance a folder of its own, so levels made one after another or side
    /// by side don't share a Room.scene.
    /// </summary>
    readonly string content = Directory.CreateTempSubdirectory("zeza-room-").FullName;

    public ItemLevel()
    {
        File.WriteAllText(Path.Combine(content, "Room.scene"), Room);
        // The folder is named after the current level category and made before Open, so that it is
        // there by the time the level loads.
        Directory.CreateDirectory(Path.Combine(run.DataFolder, run.Data.gameData.CurrentLevelCategory.ToString()));
        Open();
    }

    /// <summary>
    /// Asked of the run at each use instead of being kept in a field, so that after KillAndOpen
    /// callers get the stage the run has then.
    /// </summary>
    public Stage Stage => run.Stage;
    public Scene Scene => Stage.Scenes.Main!;
    /// <summary>
    /// Null until Listen first runs, and set anew at each opening. Bar, Items and Door all go
    /// through it, so they follow a restart by themselves, while a test that has kept one of them
    /// in a variable still holds the one from before.
    /// </summary>
    public BaseLevelManager Hub { get; private set; } = null!;
    public InventoryManager Bar => Hub.InventoryManager!;
    public InventoryObjectManager Items => Hub.InventoryObjectManager;
    /// <summary>
    /// 4 is the UniqueID of the door's Animations in Room. Listen hooks the steps found here, so a
    /// change of that number has to be made in both places.
    /// </summary>
    public Animations Door => Hub.AnimationManager.FindAnimations(4)!;

    /// <summary>What the level's script does each time it is opened.</summary>
    public Action Replay { get; set; } = () => { };

    /// <summary>What has happened, in its order.</summary>
    public List<string> Heard { get; } = [];

    /// <summary>The kinds on the bar, the first place first, with their counts.</summary>
    public string OnBar => string.Join(" ", Items.InventoryObject.Where(k => k.InventorySlot.IsOnBar).OrderBy(k => k.InventorySlot.CurrentSlotIndex)
        .Select(k => k.InventorySlot.CurrentCount == 1 ? k.Name : $"{k.Name}x{k.InventorySlot.CurrentCount}"));

    /// <summary>
    /// Runs for the first opening and again after each restart, which is why the scene folder is
    /// added here and not in the constructor.
    /// </summary>
    public void Open()
    {
        Stage.Content.AddFolder(content);
        // Load only begins the work. Listen is handed over instead of being called after the wait,
        // so that its hooks are set as part of the loading.
        var load = Stage.Scenes.Load("Room", Listen);
        // Loading goes on only while the stage is played, so it is played until the load is done,
        // with 60 as the limit.
        new Headless(Stage).PlayUntil(() => load.Done, 60);
        // Stops with the load's own error before a test goes on with a level that is not all
        // there.
        Assert.Null(load.Error);
        Stage.Frame();
    }

    /// <summary>
    /// Hooks belong to the objects of one opening, so they are set again each time. Hub has to come
    /// first, since Items and Door read it.
    /// </summary>
    void Listen()
    {
        Hub = Stage.Find.First<BaseLevelManager>()!;
        // Taking the key would note "Key 0" for its one piece and "all Key" for the kind; a coin
        // notes its own number, as in "Coin 2".
        foreach (var kind in Items.InventoryObject)
        {
            kind.OnAllCollected.Add(() => Heard.Add($"all {kind.Name}"));
            foreach (var piece in kind.Collectables) piece.OnCollected.Add(() => Heard.Add($"{kind.Name} {piece.UniqueID}"));
        }
        // Only the door's steps are noted, as "0 starts", "0 ends" or "0 refuses". Steps of other
        // animations leave no trace in Heard unless a test hooks them itself.
        foreach (var step in Door.AnimationTypes)
        {
            step.OnStarted.Add(() => Heard.Add($"{step.UniqueID} starts"));
            step.OnCompleted.Add(() => Heard.Add($"{step.UniqueID} ends"));
            step.OnDroppedWrong.Add(() => Heard.Add($"{step.UniqueID} refuses"));
        }
        // Comes last, so that what the script does finds Hub set and is already heard.
        Replay();
    }

    /// <summary>The player leaves without a word and comes back.</summary>
    public void KillAndOpen()
    {
        // Heard is emptied before Open and not after it, so that events raised while the level
        // opens again are kept for the next Tell.
        run.KillAndRestart();
        Heard.Clear();
        Open();
    }

    /// <summary>
    /// Reading also empties the list, so each call tells only what came since the one before. Tests
    /// call it without using the result to drop what their preparation caused.
    /// </summary>
    public string Tell()
    {
        string all = string.Join(", ", Heard);
        Heard.Clear();
        return all;
    }

    /// <summary>
    /// Nothing here checks that the id exists in Room; a misspelt one shows only where the result
    /// is used.
    /// </summary>
    public SceneObject Thing(string id) => Scene.ById(id)!;
    public void Play(float seconds) => run.Play(seconds);
    /// <summary>
    /// Taps the point where the thing is at this moment, so a view that holds it has to be open and
    /// at rest first.
    /// </summary>
    public void Tap(string id) => new Headless(Stage).Tap(Thing(id).CanvasAt);
    /// <summary>
    /// The number is the UniqueID of a kind in Room, not its place on the bar, which changes as
    /// kinds come and go.
    /// </summary>
    public InventorySlot Slot(int kind) => Items.FindInventoryObject(kind)!.InventorySlot;

    /// <summary>
    /// Gives piece 0 of each kind. A second coin therefore can't come from naming kind 1 twice; it
    /// needs AddInventoryObjectToSlot(1, 1).
    /// </summary>
    public void Give(params int[] kinds)
    {
        foreach (int kind in kinds) Items.AddInventoryObjectToSlot(kind, 0);
    }

    /// <summary>
    /// Drags from the kind's slot, so the kind has to be on the bar already.
    /// </summary>
    public void Drop(int kind, string on) => Drop(Slot(kind).Object, on);
    /// <summary>
    /// The target is passed as a function, so its place is read when the drag asks for it and not
    /// when the drag is set up.
    /// </summary>
    public void Drop(SceneObject thing, string on) => new Headless(Stage).Drag(thing.CanvasAt, () => Thing(on).CanvasAt);

    public void Dispose()
    {
        // The run ends before the scene folder is deleted with all it holds. A test that doesn't
        // dispose of the level leaves that folder behind.
        run.Dispose();
        Directory.Delete(content, recursive: true);
    }
}
