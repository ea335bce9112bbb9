namespace Skirmish.Client;

/// <summary>Something in the hall that a newcomer finds there only after some battles, so that he is not lost among doors.</summary>
public sealed class LaterDoor : Component
{
    public uint Battles = 1;

    /// <summary>Also of those that are not there yet.</summary>
    public static void ShowAll(SceneNode hall, uint battles)
    {
        foreach (var door in hall.GetAllBelow<LaterDoor>(inactive: true))
            door.SceneNode.SetActive(battles >= door.Battles);
    }
}
