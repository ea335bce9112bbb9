namespace Skirmish.Battle;

public class ResMetaAttachOwner : ResFollower
{
    /// <summary>For the owner, as long as the entity is there.</summary>
    [ResId(typeof(BuffRes))] public uint BuffId;
    public bool DestroyWithOwner;
}
