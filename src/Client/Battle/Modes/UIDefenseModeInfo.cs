namespace Skirmish.Client;

/// <summary>The current wave, its remaining monsters, and the score of the followed player.</summary>
[ModeUI]
[GameMode(GameMode.Defense)]
[ResourceConfig("UI/Battle/Mode/UIDefenseModeInfo")]
public sealed class UIDefenseModeInfo : PrefabSingleton<UIDefenseModeInfo>
{
    public Label TxtBatch;
    public Label TxtBatchMonsterCnt;
    public Label TxtScore;

    private (int Batch, int Monsters, long Score) _shown = (-1, -1, -1);

    protected override void OnLateUpdate()
    {
        if (GameStuff.GameContext is not DefenseModeContext battle)
            return;

        var current = (battle.SpawnedBatchCnt, battle.CurBatchLeftMonsterCnt, GameStuff.LastLockPlayer?.ShownScore ?? 0);
        if (current == _shown)
            return;

        _shown = current;
        TxtBatch.Text = Utility.ToCachedString(current.SpawnedBatchCnt);
        TxtBatchMonsterCnt.Text = Utility.ToCachedString(current.CurBatchLeftMonsterCnt);
        TxtScore.Text = current.Item3.ToString();
    }
}
