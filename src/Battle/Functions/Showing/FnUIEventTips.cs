namespace Skirmish.Battle;

/// <summary>Shows a message about an event, optionally with the name of a player.</summary>
[ResMeta(typeof(FnUIEventTipsMeta))]
public sealed class FnUIEventTips : Function<FnUIEventTipsMeta>
{
    protected override bool Exec(FnUIEventTipsMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        var entity = GameCommon.GetEntity(meta.Player, executor, target);
        if (entity != null || meta.Player == EntitySelection.None)
            BattleHost.View.Text(TextKind.FlyTips, meta.Content, entity, (int)(meta.Time * 1000));

        return true;
    }
}

public class FnUIEventTipsMeta
{
    /// <summary>An entity of the player whose name is shown. <c>None</c> if the text contains no name.</summary>
    public EntitySelection Player = EntitySelection.Target;

    /// <summary>The key of a text with a placeholder for the name.</summary>
    [TextKey] public string Content = "";
    public float Time = 4;
}
