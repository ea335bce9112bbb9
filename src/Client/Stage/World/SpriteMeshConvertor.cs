// Unreachable: GameWorld adds the ground to the combined meshes itself
namespace Skirmish.Client;

/// <summary>Adds the node's sprite to the combined meshes of the map, permanently or while the node is active.</summary>
public sealed class SpriteMeshConvertor : Component
{
    /// <summary>If true, the sprite is removed from the mesh when the node is disabled.</summary>
    public bool Dynamic;

    private SpriteRenderer? _spr;
    private SpriteMesh.SpriteInfo? _info;

    protected override void OnCreate()
    {
        _spr = SceneNode.Get<SpriteRenderer>();
        if (_spr && _spr.Sprite)
            _info = CreateInfo(_spr, _spr.Sprite);
    }

    protected override void OnEnable()
    {
        if (Dynamic)
            AddToMesh();
    }

    protected override void OnDisable()
    {
        if (!Dynamic || _info == null || GameStuff.SpriteMeshMgr is not { } meshes)
            return;

        _spr!.Enabled = true;
        meshes.RemoveSprite(_info);
    }

    protected override void OnStart()
    {
        if (Dynamic)
            return;

        AddToMesh();
        DestroyNow(this);
    }

    private void AddToMesh()
    {
        if (_info == null || GameStuff.SpriteMeshMgr is not { } meshes)
            return;

        meshes.AddSprite(_info);
        _spr!.Enabled = false;
    }

    private SpriteMesh.SpriteInfo CreateInfo(SpriteRenderer renderer, Sprite sprite) => new()
    {
        Sprite = sprite,
        Shader = renderer.SharedMaterial ? renderer.SharedMaterial.Shader : null,
        SortingLayer = renderer.SortingLayer,
        SortingOrder = renderer.SortingOrder,
        Color = renderer.Color,
        RefTrans = SceneNode,
        FlipX = renderer.FlipX,
        FlipY = renderer.FlipY,
    };
}
