namespace Skirmish.Client;

/// <summary>Shows the score of each player above their head.</summary>
public abstract class ScoreModeStage : ModeStage
{
    private readonly List<ScoreHud> _scoreHudList = [];

    protected abstract string ScoreRes { get; }

    /// <summary>The distance from the health bar.</summary>
    protected virtual float Gap => 1;

    public override void UpdatePresentation()
    {
        // Players may join while the battle is running.
        var players = GameStuff.GameContext!.PlayerMgr.PlayerList;
        while (_scoreHudList.Count < players.Count)
            _scoreHudList.Add(CreateHud(players[_scoreHudList.Count]));
        for (var i = 0; i < players.Count; i++)
            Show(_scoreHudList[i], players[i]);
    }

    protected abstract Entity? EntityOf(BattlePlayer player);

    protected virtual bool CheckShown(Entity entity, BattlePlayer player) => player.ModeScore > 0;

    private ScoreHud CreateHud(BattlePlayer player)
    {
        var hud = ScoreHud.Create(ScoreRes, GameStuff.DynRoot, usePool: true)!;
        hud.Camp = player.CampId;
        return hud;
    }

    private void Show(ScoreHud hud, BattlePlayer player)
    {
        var entity = EntityOf(player);
        var performer = entity?.Performer;
        var shown = performer is { IsActiveAndVisable: true } && CheckShown(entity!, player);
        hud.SceneNode.SetActive(shown);
        if (!shown)
            return;

        // Attach the score to the health bar, which may move out of the way of others.
        hud.SceneNode.Position = performer!.Hud
            ? performer.Hud!.SceneNode.Position + new Vector3(0, Gap, 0)
            : performer.ScaleNode.Position + new Vector3(0, performer.HudHeight + (entity!.Unit == null ? 0 : Gap), 0);
        hud.Score = player.ModeScore;
    }
}
