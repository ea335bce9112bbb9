namespace Skirmish.Client;

/// <summary>Starts the effect at the position of the entity that applied the buff.</summary>
public sealed class BemFollowSourcePos : BuffEffectModifier
{
    protected override void OnInitialize()
    {
        if (FirstSource?.Performer is { } source)
            Effect.SceneNode.Position = source.Pos;
    }
}
