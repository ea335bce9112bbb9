namespace Skirmish.Battle;

/// <summary>Tells the player in a line that flies in what happened, and to whom.</summary>
[ResMeta(typeof(FnUIEventTipsMeta))]
public sealed class FnUIEventTips : Function<FnUIEventTipsMeta>
{
    protected override bool Exec(FnUIEventTipsMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        var about = GameCommon.GetEntity(meta.Player, executor, target);
        if (about != null || meta.Player == EntitySelection.None)
            BattleHost.View.Text(TextKind.FlyTips, meta.Content, about, (int)(meta.Time * 1000));

        return true;
    }
}

public class FnUIEventTipsMeta
{
    /// <summary>None: the text names nobody.</summary>
    public EntitySelection Player = EntitySelection.Target;

    /// <summary>The key of a text with a place for the name.</summary>
    [TextKey] public string Content = "";
    public float Time = 4;
}
