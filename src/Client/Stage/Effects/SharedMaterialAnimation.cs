namespace Skirmish.Client;

/// <summary>
/// Animates the texture offset of a shared material for all its users at once. The first component that uses a material determines the
/// animation. It ends when the last one is disabled.
/// </summary>
public abstract class SharedMaterialAnimation : Component
{
    private static readonly Dictionary<(Type Kind, Material Material), Use> AnimTable = [];

    private Use? _use;

    /// <summary>Returns the tiling and offset of the texture at this time.</summary>
    protected abstract Vector4 GetTilingOffset(float time, Vector4 initial);

    /// <summary>Returns the tiling and offset after the last user was disabled, or null to leave them unchanged.</summary>
    protected virtual Vector4? GetFinalTilingOffset(Vector4 initial) => null;

    protected override void OnEnable()
    {
        if (SceneNode.Get<Renderer>() is not { } renderer || renderer.SharedMaterial is not { } material || !material)
            return;

        if (!AnimTable.TryGetValue((GetType(), material), out _use))
            AnimTable[(GetType(), material)] = _use = new(this, material, material.Values.GetVector("_MainTex_ST"));
        _use.Count++;
        Move(_use);
    }

    protected override void OnUpdate()
    {
        if (_use is { } use && use.Frame != Clock.Frame)
            Move(use);
    }

    protected override void OnDisable()
    {
        if (_use is not { } use)
            return;

        _use = null;
        if (--use.Count > 0)
            return;
        AnimTable.Remove((GetType(), use.Material));
        if (use.Leader.GetFinalTilingOffset(use.Initial) is { } tilingOffset)
            use.Material.Values.SetVector("_MainTex_ST", tilingOffset);
    }

    private static void Move(Use use)
    {
        use.Frame = Clock.Frame;
        use.Material.Values.SetVector("_MainTex_ST", use.Leader.GetTilingOffset((float)Clock.RealTime, use.Initial));
    }

    /// <param name="Leader">The component that determines the animation. It may already be destroyed.</param>
    private sealed record Use(SharedMaterialAnimation Leader, Material Material, Vector4 Initial)
    {
        public int Count, Frame;
    }
}
