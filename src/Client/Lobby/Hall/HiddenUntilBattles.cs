namespace Skirmish.Client;

/// <summary>Hides a node in the hall until the player has played a number of battles, so that new players see fewer buttons.</summary>
public sealed class HiddenUntilBattles : Component
{
    public uint Battles = 1;

    /// <summary>Updates all such nodes, including hidden ones.</summary>
    public static void ShowAll(SceneNode hall, uint battles)
    {
        foreach (var hidden in hall.GetAllBelow<HiddenUntilBattles>(inactive: true))
            hidden.SceneNode.SetActive(battles >= hidden.Battles);
    }
}
