using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The loading screen of a battle, with another mode every three seconds.</summary>
public sealed class BattleLoadingScreen : Showcase
{
    private static readonly uint[] Maps = [1001, 1016, 1003];

    private const float SecondsEach = 3;

    private int _shown = -1;

    protected override void OnUpdate()
    {
        var index = (int)(Clock.Time / SecondsEach) % Maps.Length;
        if (index != _shown)
            Show(Maps[_shown = index]);
        UIBattleLoading.Instance.ProgressSlider.Value = (float)Clock.Time % SecondsEach / SecondsEach;
    }

    protected override void OnDestroy()
    {
        UIBattleLoading.DestroyInstance();
        GameStuff.Reset();
    }

    private static void Show(uint map)
    {
        BattleHost.Setup = new LocalSetup();
        var players = LocalBattle.PlayersIn(ResMetaManager<MapConfig>.Instance.GetRes(map)!.Mode);
        GameStuff.Init(GameCreateInfo.CreateSinglePlayer(battleId: 7, map, players, agentLvl: 4));
        UIBattleLoading.DestroyInstance();
        UIBattleLoading.CreateInstance();
    }
}
