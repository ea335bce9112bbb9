namespace Skirmish.Client;

/// <summary>Shakes slots to show that the player has to choose one of them to replace.</summary>
public static class SlotAnimation
{
    public static void Shake(SceneNode slot, bool isOffered)
    {
        Tween.Kill(slot);
        slot.LocalRotation = Quaternion.Identity;
        if (isOffered)
            slot.ShakeRotation(0.5f, new(0, 0, 6), fadeOut: false).Loops(-1, yoyo: true);
    }
}
