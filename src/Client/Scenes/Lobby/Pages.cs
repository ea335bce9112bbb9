using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Static mock-ups of the lobby's screens, to check the look of the controls. Their buttons do nothing.</summary>
public abstract class LobbyScene<T> : Showcase where T : PrefabInstance
{
    protected override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        PrefabInstance<T>.Create(SceneNode, usePool: false);
    }
}

public sealed class LobbyTeam : LobbyScene<LobbyTeamPage>;
public sealed class LobbyShop : LobbyScene<LobbyShopPage>;
public sealed class LobbyFighter : LobbyScene<LobbyFighterPage>;
public sealed class LobbyResults : LobbyScene<LobbyResultsPage>;
public sealed class LobbyKit : LobbyScene<LobbyKitPage>;
public sealed class LobbyTitle : LobbyScene<LobbyTitlePage>;
public sealed class LobbySettings : LobbyScene<LobbySettingsPage>;
public sealed class LobbyTalk : LobbyScene<LobbyTalkPage>;
public sealed class LobbyRanks : LobbyScene<LobbyRanksPage>;
public sealed class LobbyTasks : LobbyScene<LobbyTasksPage>;
public sealed class LobbyPass : LobbyScene<LobbyPassPage>;
public sealed class LobbyCharms : LobbyScene<LobbyCharmsPage>;
public sealed class LobbyBoard : LobbyScene<LobbyBoardPage>;
public sealed class LobbyWaiting : LobbyScene<LobbyWaitingPage>;
public sealed class LobbyFound : LobbyScene<LobbyFoundPage>;

/// <summary>Base class of scenes that show something over the lobby's main screen.</summary>
public abstract class MainScreenScene : Showcase
{
    protected override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        SceneNode.Add<SampleLobby>();
        ResourceManagerExt.LoadAndInstantiate(UIHallBg.ResKey, SceneNode);
        ResourceManagerExt.LoadAndInstantiate(UIHallMain.ResKey, SceneNode);
    }
}

/// <summary>A popup with received awards.</summary>
public class LobbyAward : MainScreenScene
{
    protected override void OnCreate()
    {
        base.OnCreate();
        LobbyAwardPage.Create(SceneNode, usePool: false);
    }
}

/// <summary>Another player's profile card.</summary>
public sealed class LobbyPlayer : MainScreenScene
{
    protected override void OnCreate()
    {
        base.OnCreate();
        LobbyPlayerPage.Create(SceneNode, usePool: false);
    }
}

/// <summary>The question whether to leave unclaimed awards behind.</summary>
public sealed class LobbyQuestion : LobbyAward
{
    protected override void OnCreate()
    {
        base.OnCreate();
        UIPopupDialog.OpenYesNo("Leave the basket?", "What is still in it waits for you at the post office until Sunday.", _ => { });
    }
}

[ResourceConfig("Scenes/Lobby/Team")] public sealed class LobbyTeamPage : PrefabInstance<LobbyTeamPage>;
[ResourceConfig("Scenes/Lobby/Shop")] public sealed class LobbyShopPage : PrefabInstance<LobbyShopPage>;
[ResourceConfig("Scenes/Lobby/Fighter")] public sealed class LobbyFighterPage : PrefabInstance<LobbyFighterPage>;
[ResourceConfig("Scenes/Lobby/Award")] public sealed class LobbyAwardPage : PrefabInstance<LobbyAwardPage>;
[ResourceConfig("Scenes/Lobby/Results")] public sealed class LobbyResultsPage : PrefabInstance<LobbyResultsPage>;
[ResourceConfig("Scenes/Lobby/Kit")] public sealed class LobbyKitPage : PrefabInstance<LobbyKitPage>;
[ResourceConfig("Scenes/Lobby/Title")] public sealed class LobbyTitlePage : PrefabInstance<LobbyTitlePage>;
[ResourceConfig("Scenes/Lobby/Settings")] public sealed class LobbySettingsPage : PrefabInstance<LobbySettingsPage>;
[ResourceConfig("Scenes/Lobby/Talk")] public sealed class LobbyTalkPage : PrefabInstance<LobbyTalkPage>;
[ResourceConfig("Scenes/Lobby/Ranks")] public sealed class LobbyRanksPage : PrefabInstance<LobbyRanksPage>;
[ResourceConfig("Scenes/Lobby/Tasks")] public sealed class LobbyTasksPage : PrefabInstance<LobbyTasksPage>;
[ResourceConfig("Scenes/Lobby/Pass")] public sealed class LobbyPassPage : PrefabInstance<LobbyPassPage>;
[ResourceConfig("Scenes/Lobby/Charms")] public sealed class LobbyCharmsPage : PrefabInstance<LobbyCharmsPage>;
[ResourceConfig("Scenes/Lobby/Player")] public sealed class LobbyPlayerPage : PrefabInstance<LobbyPlayerPage>;
[ResourceConfig("Scenes/Lobby/Board")] public sealed class LobbyBoardPage : PrefabInstance<LobbyBoardPage>;
[ResourceConfig("Scenes/Lobby/Waiting")] public sealed class LobbyWaitingPage : PrefabInstance<LobbyWaitingPage>;
[ResourceConfig("Scenes/Lobby/Found")] public sealed class LobbyFoundPage : PrefabInstance<LobbyFoundPage>;
