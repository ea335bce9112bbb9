using System.Runtime.InteropServices;

namespace Skirmish.Engine;

/// <summary>Draws a skeleton: the parts in its slots, from back to front.</summary>
[LateUpdate(LateGroup.Meshes)]
public class SkeletonRenderer : Renderer
{
    private static readonly Material DefaultMaterial = new();
    private static uint _lastInstance;

    private readonly List<Piece> _pieces = [];

    // The index of each submesh's first piece.
    private readonly List<int> _submeshes = [];
    private List<SubmeshRenderer> _submeshRenderers = [];
    private string _shader = "";
    private Rect _bounds;

    /// <summary>
    /// If true, skeletons are only updated in every second frame, with twice the time. Half of them are updated in each frame.
    /// </summary>
    public static bool FastMode { get; set; }

    /// <summary>If false, <see cref="FastMode"/> does not apply to this skeleton.</summary>
    public bool dynamicUpdateRate { get; set; } = true;

    public SkeletonDataAsset? skeletonDataAsset { get; set; }

    /// <summary>The initial skin.</summary>
    public string initialSkinName { get; set; } = "default";

    /// <summary>If true, a missing skeleton asset is logged.</summary>
    public bool logErrors { get; set; } = true;

    /// <summary>Slots that start a new submesh. Submeshes can be drawn separately with a <see cref="SubmeshRenderer"/>.</summary>
    public string[] submeshSeparators { get; set; } = [];

    /// <summary>Color of the outline. If null, the color from the skeleton's data.</summary>
    public Color? EdgeColor { get; set; }

    /// <summary>Must be set after changing the appearance of the skeleton.</summary>
    public bool MeshDirty { get; set; }

    /// <summary>True if animations have changed the pose.</summary>
    public bool StateDirty { get; set; }

    public uint SpineInstId { get; } = ++_lastInstance;

    public Skeleton? skeleton { get; private set; }

    public bool valid => skeleton is not null;

    /// <summary>Raised after the skeleton was replaced.</summary>
    public event Action<SkeletonRenderer>? OnReset;

    protected override Rect LocalBounds => _bounds;

    /// <summary>If true, the skeleton is not updated, but still drawn.</summary>
    public bool AnimationPaused { get; set; }

    /// <summary>True in frames in which the skeleton is updated.</summary>
    protected bool UpdatesThisFrame => !AnimationPaused && (!FastMode || !dynamicUpdateRate || (Clock.Frame + SpineInstId) % 2 == 1);

    /// <summary>Changes the shader. An empty string means the default one.</summary>
    public void SetShader(string shader)
    {
        if (_shader == shader)
            return;
        _shader = shader;
        MeshDirty = true;
        if (SharedMaterialMapper.GetOrCreateMat(DefaultMaterial, shader, out var material))
            material!.Shader = shader;
        SharedMaterial = material;
    }

    /// <summary>Creates a new skeleton from the data.</summary>
    public virtual void Reset()
    {
        skeleton = null;
        _pieces.Clear();
        _bounds = default;
        if (!skeletonDataAsset)
        {
            if (logErrors)
                Log.Error("Missing SkeletonData asset.");
            return;
        }
        if (skeletonDataAsset.GetSkeletonData() is not { } data)
            return;

        skeleton = new(data);
        _submeshRenderers = SceneNode.GetAllBelow<SubmeshRenderer>(inactive: true);
        if (initialSkinName is not ("" or "default"))
            skeleton.SetSkin(initialSkinName);
        MeshDirty = StateDirty = true;
        UpdateMesh();
        OnReset?.Invoke(this);
    }

    /// <summary>Updates the list of visible parts if anything has changed.</summary>
    public void UpdateMesh()
    {
        if (skeleton is null || !(MeshDirty || StateDirty))
            return;
        MeshDirty = StateDirty = false;
        _pieces.Clear();
        _submeshes.Clear();
        _submeshes.Add(0);
        for (var i = 0; i < skeleton.DrawOrder.Count; i++)
        {
            var slot = skeleton.DrawOrder[i];
            if (Array.IndexOf(submeshSeparators, slot.Data.Name) >= 0)
                _submeshes.Add(_pieces.Count);
            if (slot.VisableAttachment is not { } part)
                continue;
            var bounds = part.Bounds.Transform(slot.Bone.World);
            _bounds = _pieces.Count == 0 ? bounds : _bounds.Union(bounds);
            _pieces.Add(new(part, slot.Bone.World, skeleton.Color * slot.Color * part.Color, slot.Data.Additive));
        }
    }

    /// <summary>Copies the visible parts, and returns their bounding rectangle.</summary>
    internal Rect CopyTo(List<Piece> pieces)
    {
        pieces.Clear();
        pieces.AddRange(_pieces);
        return _bounds;
    }

    protected override void OnCreate() => Reset();

    protected override void OnLateUpdate()
    {
        if (UpdatesThisFrame)
            UpdateMesh();
    }

    internal override void Draw(in View view)
    {
        for (var i = 0; i < _submeshes.Count; i++)
        {
            if (!HasOwnRenderer(i))
                DrawSubmesh(view, i);
        }
    }

    internal override void Prepare(in View view)
    {
        var brush = view.At(SceneNode.ToWorld.Flat, default);
        foreach (var part in skeleton?.Parts ?? [])
        {
            brush.Part(part.Outline, part.Size, Matrix3x2.Identity, part.OutlineCorners);
            brush.Part(part.Sprite, part.Size, Matrix3x2.Identity, part.Corners);
        }
    }

    /// <summary>Does nothing if the submesh does not exist.</summary>
    internal void DrawSubmesh(in View view, int index)
    {
        if (skeleton is null || index >= _submeshes.Count)
            return;
        var end = index + 1 < _submeshes.Count ? _submeshes[index + 1] : _pieces.Count;
        var pieces = CollectionsMarshal.AsSpan(_pieces)[_submeshes[index]..end];
        var (material, transform) = (ResolvedMaterial, SceneNode.ToWorld.Flat);
        var edge = EdgeColor ?? skeleton.Data.EdgeColor;
        if (edge.a > 0)
        {
            // All outlines are drawn first, so that they surround the whole model instead of each part.
            var paint = material.Paint(edge with { a = edge.a * skeleton.Color.a });
            foreach (var piece in pieces)
            {
                if (!piece.Additive)
                    view.At(transform, paint).Part(piece.Part.Outline, piece.Part.Size, piece.Transform, piece.Part.OutlineCorners);
            }
        }
        foreach (var piece in pieces)
            DrawPiece(view, transform, piece, material.Paint(piece.Color, piece.Additive));
        if (material.Brightness <= 1)
            return;
        foreach (var piece in pieces)
            DrawPiece(view, transform, piece, material.Highlight(piece.Color));
    }

    private static void DrawPiece(in View view, in Matrix3x2 transform, in Piece piece, Paint paint) =>
        view.At(transform, paint).Part(piece.Part.Sprite, piece.Part.Size, piece.Transform, piece.Part.Corners);

    private bool HasOwnRenderer(int index)
    {
        foreach (var renderer in _submeshRenderers)
        {
            if (renderer && renderer.IsOn && renderer.Index == index)
                return true;
        }
        return false;
    }

    internal readonly record struct Piece(RegionAttachment Part, Matrix3x2 Transform, Color Color, bool Additive);
}
