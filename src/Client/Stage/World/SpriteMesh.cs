namespace Skirmish.Client;

/// <summary>Sprites that never move, put together: one mesh for each cell of the map, which is switched with its cell.</summary>
public sealed class SpriteMesh
{
    private readonly Material _mat = new();
    private readonly List<SpriteInfo> _spriteList = [];
    private readonly List<MeshRenderer> _meshObjList = [];

    /// <summary>One sprite and its place in the world. Depth decides only what is drawn over what within the mesh.</summary>
    public sealed class SpriteInfo
    {
        public required Sprite Sprite;

        /// <summary>None for the usual one.</summary>
        public string? Shader;
        public int SortingLayer;
        public int SortingOrder;
        public Color Color = Color.White;

        /// <summary>When set, the place is read from this node whenever the mesh is put together.</summary>
        public SceneNode? RefTrans;
        public Vector3 Pos;
        public Vector3 Scale = Vector3.One;
        public Quaternion Rot = Quaternion.Identity;
        public bool FlipX, FlipY;

        public SpriteMeshKey Key => new(Sprite.Texture, Shader, SortingLayer, SortingOrder);

        /// <summary>Where a corner of the sprite lies in the world.</summary>
        internal Vector2 Place(Vector2 corner)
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

    /// <summary>Sprites that are equal in this go into one mesh.</summary>
    public readonly record struct SpriteMeshKey(Texture Tex, string? Shader, int SortingLayer, int SortingOrder);

    /// <summary>It has other sprites than its meshes show.</summary>
    public bool Dirty { get; private set; }

    public void AddSprite(SpriteInfo info)
    {
        _spriteList.Add(info);
        Dirty = true;
    }

    public void RemoveSprite(SpriteInfo info) => Dirty |= _spriteList.Remove(info);

    /// <summary>Meshes of sprites that have one texture.</summary>
    public static SpriteMesh Generate(IEnumerable<SpriteInfo> sprites, AreaDivision division)
    {
        var mesh = new SpriteMesh();
        mesh._spriteList.AddRange(sprites);
        mesh.Rebuild(division);
        return mesh;
    }

    /// <summary>Meshes of any sprites, which then belong to the map's cells alone.</summary>
    public static void GenerateSeperateMesh(IEnumerable<SpriteInfo> sprites, AreaDivision division)
    {
        foreach (var group in sprites.GroupBy(sprite => sprite.Sprite.Texture))
            Generate(group, division);
    }

    /// <summary>Makes the meshes for the last time: what is added from now on is a new beginning.</summary>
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

    /// <summary>The corners count from the middle of the first sprite, which is precise on large maps too.</summary>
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
                vertices.Add(new(sprite.Place(corner) - first.Pos.Flat, 0));
                colors.Add(sprite.Color);
            }
        }

        renderer.Mesh = new() { Vertices = [.. vertices], Uvs = [.. uvs], Colors = [.. colors] };
        renderer.Mesh.SetTriangles([.. triangles]);
    }
}
