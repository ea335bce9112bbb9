namespace Skirmish.Client;

/// <summary>All places for something are taken, and the player chooses which of them gets what he wants: they shake.</summary>
public static class Replacing
{
    public static void Shake(SceneNode place, bool isOffered)
    {
        Tween.Kill(place);
        place.LocalRotation = Quaternion.Identity;
        if (isOffered)
            place.ShakeRotation(0.5f, new(0, 0, 6), fadeOut: false).Loops(-1, yoyo: true);
    }
}
