namespace Skirmish.Client;

/// <summary>Combines static sprites into one mesh per cell of the <see cref="AreaDivision"/>, which is activated with its cell.</summary>
public sealed class SpriteMesh
{
    private readonly Material _mat = new();
    private readonly List<SpriteInfo> _spriteList = [];
    private readonly List<MeshRenderer> _meshObjList = [];

    /// <summary>A sprite and its position. The depth only determines the drawing order within the mesh.</summary>
    public sealed class SpriteInfo
    {
        public required Sprite Sprite;

        /// <summary>Null uses the default shader.</summary>
        public string? Shader;
        public int SortingLayer;
        public int SortingOrder;
        public Color Color = Color.White;

        /// <summary>If set, the position is read from this node whenever the mesh is rebuilt.</summary>
        public SceneNode? RefTrans;
        public Vector3 Pos;
        public Vector3 Scale = Vector3.One;
        public Quaternion Rot = Quaternion.Identity;
        public bool FlipX, FlipY;

        public SpriteMeshKey Key => new(Sprite.Texture, Shader, SortingLayer, SortingOrder);

        /// <summary>Converts a vertex of the sprite to a world position.</summary>
        internal Vector2 GetWorldPosition(Vector2 corner)
        {
            var local = new Vector3(FlipX ? -corner.X : corner.X, FlipY ? -corner.Y : corner.Y, 0);
            return (Pos + Vector3.Transform(local * Scale, Rot)).Flat;
        }

        internal void FollowNode()
        {
            if (RefTrans)
            {
                Pos = RefTrans.Position;
                Scale = RefTrans.WorldScale;
                Rot = RefTrans.Rotation;
            }
        }
    }

    /// <summary>Sprites with the same key are combined in one mesh.</summary>
    public readonly record struct SpriteMeshKey(Texture Tex, string? Shader, int SortingLayer, int SortingOrder);

    /// <summary>True if sprites were added or removed since the mesh was built.</summary>
    public bool Dirty { get; private set; }

    public void AddSprite(SpriteInfo info)
    {
        _spriteList.Add(info);
        Dirty = true;
    }

    public void RemoveSprite(SpriteInfo info) => Dirty |= _spriteList.Remove(info);

    /// <summary>Creates meshes for sprites that share a texture.</summary>
    public static SpriteMesh Generate(IEnumerable<SpriteInfo> sprites, AreaDivision division)
    {
        var mesh = new SpriteMesh();
        mesh._spriteList.AddRange(sprites);
        mesh.Rebuild(division);
        return mesh;
    }

    /// <summary>Creates meshes for any sprites. They are not updated later.</summary>
    public static void GenerateSeperateMesh(IEnumerable<SpriteInfo> sprites, AreaDivision division)
    {
        foreach (var group in sprites.GroupBy(sprite => sprite.Sprite.Texture))
            Generate(group, division);
    }

    /// <summary>Builds the meshes, and then releases them: sprites that are added later get new ones.</summary>
    public void Flush(AreaDivision division)
    {
        Rebuild(division);
        _spriteList.Clear();
        _meshObjList.Clear();
    }

    public void Rebuild(AreaDivision division)
    {
        Dirty = false;
        _spriteList.ForEach(static sprite => sprite.FollowNode());
        var count = 0;
        foreach (var cell in _spriteList.GroupBy(sprite => division.GetKey(sprite.Pos.Flat)))
        {
            if (count == _meshObjList.Count)
                _meshObjList.Add(new SceneNode("SpriteMesh").Add<MeshRenderer>());
            var renderer = _meshObjList[count++];
            renderer.SceneNode.SetParent(division.GetRoot(cell.Key));
            Fill(renderer, [.. cell.OrderByDescending(sprite => sprite.Pos.Z)]);
        }

        foreach (var renderer in _meshObjList.Skip(count))
            EngineObject.Destroy(renderer.SceneNode);
        _meshObjList.RemoveRange(count, _meshObjList.Count - count);
    }

    /// <summary>Vertices are relative to the center of the first sprite, for better precision on large maps.</summary>
    private void Fill(MeshRenderer renderer, SpriteInfo[] sprites)
    {
        var first = sprites[0];
        renderer.SortingLayer = first.SortingLayer;
        renderer.SortingOrder = first.SortingOrder;
        renderer.SceneNode.LocalPosition = new(first.Pos.Flat, SceneUtility.GetZOffset(renderer));
        _mat.Shader = first.Shader ?? "Sprites/Default";
        _mat.MainTexture = first.Sprite.Texture;
        renderer.SharedMaterial = _mat;

        var vertices = new List<Vector3>();
        var uvs = new List<Vector2>();
        var colors = new List<Color>();
        var triangles = new List<int>();
        foreach (var sprite in sprites)
        {
            triangles.AddRange(sprite.Sprite.Triangles.Select(corner => corner + vertices.Count));
            uvs.AddRange(sprite.Sprite.Uvs);
            foreach (var corner in sprite.Sprite.Vertices)
            {
                vertices.Add(new(sprite.GetWorldPosition(corner) - first.Pos.Flat, 0));
                colors.Add(sprite.Color);
            }
        }

        renderer.Mesh = new() { Vertices = [.. vertices], Uvs = [.. uvs], Colors = [.. colors] };
        renderer.Mesh.SetTriangles([.. triangles]);
    }
}
