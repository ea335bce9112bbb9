namespace Skirmish.Battle;

/// <summary>A battle of the server, which says what everybody does in which frame.</summary>
public sealed class NetworkFrameSynchr : BaseFrameSynchr
{
    protected override void OnInitialize() => throw new NotSupportedException("NetworkFrameSynchr.OnInitialize");
}
