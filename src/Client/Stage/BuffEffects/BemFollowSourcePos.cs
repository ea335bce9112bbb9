namespace Skirmish.Client;

/// <summary>The effect begins where whoever gave the buff stands.</summary>
public sealed class BemFollowSourcePos : BuffEffectModifier
{
    protected override void OnInitialize()
    {
        if (FirstSource?.Performer is { } source)
            Effect.SceneNode.Position = source.Pos;
    }
}
