using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>What players see while a battle is loaded: another game every three seconds.</summary>
public sealed class BeforeTheBattle : Showcase
{
    private static readonly uint[] Maps = [1001, 1016, 1003];

    private const float Each = 3;

    private int _shown = -1;

    protected override void OnUpdate()
    {
        var turn = (int)(Clock.Time / Each) % Maps.Length;
        if (turn != _shown)
            Show(Maps[_shown = turn]);
        UIBattleLoading.Instance.ProgressSlider.Value = (float)Clock.Time % Each / Each;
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
