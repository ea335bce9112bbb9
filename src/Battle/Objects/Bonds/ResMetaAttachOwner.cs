namespace Skirmish.Battle;

public class ResMetaAttachOwner : ResFollower
{
    /// <summary>The buff of the owner while the entity exists.</summary>
    [ResId(typeof(BuffRes))] public uint BuffId;
    public bool DestroyWithOwner;
}
