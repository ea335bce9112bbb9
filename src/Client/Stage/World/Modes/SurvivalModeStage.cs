namespace Skirmish.Client;

/// <summary>Covers the area outside the safe square, with an edge that fades out toward the inside.</summary>
[GameMode(GameMode.Survival)]
public sealed class SurvivalModeStage : ModeStage
{
    private const float Fade = 1.3f;
    private const float UnitsPerTexture = 4;

    /// <summary>Four bands around the square, and then the frame inside it.</summary>
    private static readonly int[] Triangles =
    [
        0, 4, 1, 1, 4, 7, 8, 2, 11, 11, 2, 3, 4, 8, 5, 5, 8, 9, 6, 10, 7, 7, 10, 11,
        5, 12, 6, 6, 12, 13, 13, 15, 6, 6, 15, 10, 5, 9, 12, 12, 9, 14, 14, 9, 15, 15, 9, 10,
    ];

    private readonly Mesh _damageMesh = new();
    private readonly Vector3[] _damageAreaVert = new Vector3[16];
    private readonly Vector2[] _damageAreaUv = new Vector2[16];
    private readonly Color[] _damageAreaCol =
        [.. Enumerable.Range(0, 16).Select(corner => Color.White with { a = corner < 12 ? 1 : 0 })];

    private NineSlicedQuad? _edgeQuad;
    private Rect _map;
    private float _radius = -1;

    private static SurvivalModeContext? Battle => GameStuff.GameContext as SurvivalModeContext;

    public override void Initialize()
    {
        if (Battle is not { } battle)
            return;

        var map = battle.Map.Config;
        _map = Rectangles.Between(new(-map.ExtL, -map.ExtB), new(map.Width + map.ExtR, map.Height + map.ExtT));
        var renderer = new SceneNode("duwu", GameStuff.DynRoot).Add<MeshRenderer>();
        renderer.Mesh = _damageMesh;
        renderer.SortingLayerName = "BatchFront";
        renderer.SharedMaterial = ResourceManager.Load<Material>(battle.ModeCfg.DamageMat);
        renderer.Overrides.SetVector("_MainTex_ST", new(1 / UnitsPerTexture, 1 / UnitsPerTexture, 0, 0));
        var edge = ResourceManagerExt.LoadAndInstantiate(battle.ModeCfg.DamageEdgeRes, GameStuff.DynRoot);
        _edgeQuad = edge ? edge.GetBelow<NineSlicedQuad>() : null;
        UpdatePresentation();
    }

    public override void UpdatePresentation()
    {
        if (Battle is not { } battle || FixedMath.FixToFloat(battle.CurRadius) is var radius && radius == _radius)
            return;

        _radius = radius;
        var center = battle.CurCenter.ToVector2();
        Rebuild(center - new Vector2(radius), center + new Vector2(radius), new(Math.Min(Fade, radius)));
        if (!_edgeQuad)
            return;
        _edgeQuad.SceneNode.Position = SceneUtility.LogicToScenePos(center);
        _edgeQuad.Resize(new(2 * radius + 0.1f), new(2 * radius), autoRebuild: true);
    }

    public override void Uninitialize()
    {
        if (_edgeQuad)
            EngineObject.Destroy(_edgeQuad.SceneNode);
        _edgeQuad = null;
    }

    /// <summary>
    /// Order of the vertices: the corners of the map, those of the square together with their projections on the map's edges, and those
    /// of the fading frame.
    /// </summary>
    private void Rebuild(Vector2 min, Vector2 max, Vector2 fade)
    {
        var (left, bottom, right, top) = (_map.Min.X, _map.Min.Y, _map.Max.X, _map.Max.Y);
        var (inner, outer) = (min + fade, max - fade);
        ReadOnlySpan<Vector2> corners =
        [
            new(left, bottom), new(right, bottom), new(left, top), new(right, top),
            new(left, min.Y), min, new(max.X, min.Y), new(right, min.Y),
            new(left, max.Y), new(min.X, max.Y), max, new(right, max.Y),
            inner, new(outer.X, inner.Y), new(inner.X, outer.Y), outer,
        ];
        for (var i = 0; i < corners.Length; i++)
            (_damageAreaVert[i], _damageAreaUv[i]) = (new(corners[i], 0), corners[i]);
        _damageMesh.Vertices = _damageAreaVert;
        _damageMesh.Uvs = _damageAreaUv;
        _damageMesh.Colors = _damageAreaCol;
        if (_damageMesh.SubmeshCount == 0)
            _damageMesh.SetTriangles(Triangles);
    }
}
