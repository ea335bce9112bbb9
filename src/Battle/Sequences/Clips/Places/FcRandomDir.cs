/*
 * Draws an angle within a full turn from the context's random generator and converts it to a
 * vector.
 */
namespace Skirmish.Battle;

/// <summary>Stores a random direction.</summary>
[ResMeta(typeof(FcRandomDirMeta))]
public sealed class FcRandomDir : VectorClip<FcRandomDir, FcRandomDirMeta>
{
    protected override Vector2d GetVector() => Vector2d.CreateRotation(Context.Random.NextLong(FixedMath.TwoPi));
}

public class FcRandomDirMeta : VectorClipMeta;
