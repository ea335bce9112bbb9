using System.Runtime.InteropServices;

namespace Skirmish.Engine;

/// <summary>Shows a skeleton at its node: the parts in its slots, from back to front.</summary>
[LateUpdate(LateGroup.Meshes)]
public class SkeletonRenderer : Renderer
{
    private static readonly Material Usual = new();
    private static uint _lastInstance;

    private readonly List<Piece> _pieces = [];

    // Where each part of the picture begins among the pieces, and whether somebody else draws it.
    private readonly List<int> _submeshes = [];
    private List<SubmeshRenderer> _submeshRenderers = [];
    private string _shader = "";
    private Rect _bounds;

    /// <summary>Skeletons that take part move in every other frame only, in turns and twice as far.</summary>
    public static bool FastMode { get; set; }

    public bool dynamicUpdateRate { get; set; } = true;

    public SkeletonDataAsset? skeletonDataAsset { get; set; }

    /// <summary>Put on when the skeleton is built.</summary>
    public string initialSkinName { get; set; } = "default";

    /// <summary>Whether a missing rig is worth a line in the log.</summary>
    public bool logErrors { get; set; } = true;

    /// <summary>Slots that begin a new part of the picture, which a <see cref="SubmeshRenderer"/> below can draw in its place.</summary>
    public string[] submeshSeparators { get; set; } = [];

    /// <summary>Outlines the model; none: as its data says.</summary>
    public Color? EdgeColor { get; set; }

    /// <summary>Set by whoever changed how the skeleton looks.</summary>
    public bool MeshDirty { get; set; }

    /// <summary>The animations have moved something.</summary>
    public bool StateDirty { get; set; }

    public uint SpineInstId { get; } = ++_lastInstance;

    public Skeleton? skeleton { get; private set; }

    public bool valid => skeleton is not null;

    /// <summary>The skeleton is another one.</summary>
    public event Action<SkeletonRenderer>? OnReset;

    protected override Rect LocalBounds => _bounds;

    /// <summary>Neither moves nor changes, but can still be seen.</summary>
    public bool Resting { get; set; }

    /// <summary>True in the frames in which the skeleton moves.</summary>
    protected bool IsTurn => !Resting && (!FastMode || !dynamicUpdateRate || (Clock.Frame + SpineInstId) % 2 == 1);

    /// <summary>Shows everything with another shader; "": with the usual one.</summary>
    public void SetShader(string shader)
    {
        if (_shader == shader)
            return;
        _shader = shader;
        MeshDirty = true;
        if (SharedMaterialMapper.GetOrCreateMat(Usual, shader, out var material))
            material!.Shader = shader;
        SharedMaterial = material;
    }

    /// <summary>Builds the skeleton anew from its data.</summary>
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

    /// <summary>Works out what is drawn, if anything has changed.</summary>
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

    /// <summary>What is drawn now; the answer is its size around the node.</summary>
    internal Rect CopyTo(List<Piece> pieces)
    {
        pieces.Clear();
        pieces.AddRange(_pieces);
        return _bounds;
    }

    protected override void OnCreate() => Reset();

    protected override void OnLateUpdate()
    {
        if (IsTurn)
            UpdateMesh();
    }

    internal override void Draw(in View view)
    {
        for (var i = 0; i < _submeshes.Count; i++)
        {
            if (!IsDrawnByOthers(i))
                DrawSubmesh(view, i);
        }
    }

    internal override void Prepare(in View view)
    {
        var brush = view.At(SceneNode.ToWorld.Flat, default);
        foreach (var part in skeleton?.Parts ?? [])
        {
            brush.Part(part.Outline, part.Size, Matrix3x2.Identity, part.Edges);
            brush.Part(part.Sprite, part.Size, Matrix3x2.Identity, part.Corners);
        }
    }

    /// <summary>Nothing when there are fewer parts.</summary>
    internal void DrawSubmesh(in View view, int index)
    {
        if (skeleton is null || index >= _submeshes.Count)
            return;
        var end = index + 1 < _submeshes.Count ? _submeshes[index + 1] : _pieces.Count;
        var pieces = CollectionsMarshal.AsSpan(_pieces)[_submeshes[index]..end];
        var (look, place) = (Look, SceneNode.ToWorld.Flat);
        var edge = EdgeColor ?? skeleton.Data.EdgeColor;
        if (edge.a > 0)
        {
            // All of them first: what outlines the model does not part its limbs.
            var paint = look.Paint(edge with { a = edge.a * skeleton.Color.a });
            foreach (var piece in pieces)
            {
                if (!piece.Additive)
                    view.At(place, paint).Part(piece.Part.Outline, piece.Part.Size, piece.Place, piece.Part.Edges);
            }
        }
        foreach (var piece in pieces)
            view.At(place, look.Paint(piece.Color, piece.Additive)).Part(piece.Part.Sprite, piece.Part.Size, piece.Place, piece.Part.Corners);
    }

    private bool IsDrawnByOthers(int index)
    {
        foreach (var renderer in _submeshRenderers)
        {
            if (renderer && renderer.IsOn && renderer.Index == index)
                return true;
        }
        return false;
    }

    internal readonly record struct Piece(RegionAttachment Part, Matrix3x2 Place, Color Color, bool Additive);
}
