using System.Collections;

namespace Skirmish.Client;

/// <summary>A tile that fills one cell. Uses random sprites, and shows edges only toward cells without a tile.</summary>
public sealed class RandomMapGridPerformer : EntityPerformer
{
    /// <summary>Offsets of the neighbours above, below, to the left and to the right.</summary>
    private static readonly (int X, int Y)[] EdgeOffset = [(0, 1), (0, -1), (-1, 0), (1, 0)];

    public SpriteRenderer Center;
    public SpriteRenderer[] Edges = [];

    /// <summary>One of them is chosen randomly.</summary>
    [Optional] public Sprite[] CenterSprites = [];
    [Optional] public Sprite[] EdgeSprites = [];

    public float FadeInTime = 1;

    private readonly MapGrid[] _neighbours = new MapGrid[EdgeOffset.Length];
    private readonly Action<Entity?, Entity?> _onGridChange;
    private bool _needRefresh;

    public RandomMapGridPerformer() => _onGridChange = (_, _) => _needRefresh = true;

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        if (_needRefresh)
            RefreshEdge();
    }

    protected override void OnInitialize()
    {
        ChooseSprites(GameWorld.Instance.ArtRandom);
        var cell = FixedMathUtility.ToShortVec2(_entity.Transform2D.Pos);
        for (var i = 0; i < EdgeOffset.Length; i++)
        {
            _neighbours[i] = _entity.GameContext.Map.GetGrid(cell.x + EdgeOffset[i].X, cell.y + EdgeOffset[i].Y);
            _neighbours[i].TerrainEntityChgCallback += _onGridChange;
        }
        RefreshEdge();

        // Tiles that exist from the start do not fade in.
        if (GameStuff.CurrentFrame > 0)
            StartRoutine(FadeIn());
        else
            SetAlpha(1);
    }

    protected override void OnUninitialize()
    {
        StopRoutines();
        foreach (var neighbour in _neighbours)
            neighbour.TerrainEntityChgCallback -= _onGridChange;
    }

    // Do not change the order of the calls: all clients must draw the same random numbers.
    private void ChooseSprites(IRandom random)
    {
        if (CenterSprites.Length > 0)
            Center.Sprite = CenterSprites[random.NextInt(CenterSprites.Length)];
        if (EdgeSprites.Length == 0)
            return;

        foreach (var edge in Edges)
        {
            edge.Sprite = EdgeSprites[random.NextInt(EdgeSprites.Length)];
            edge.FlipX = random.NextInt(2) == 0;
        }
    }

    private void RefreshEdge()
    {
        _needRefresh = false;
        for (var i = 0; i < Edges.Length; i++)
            Edges[i].SceneNode.SetActive(_neighbours[i].TerrainEntity == null);
    }

    private IEnumerator FadeIn()
    {
        for (var alpha = 0f; alpha < 1; alpha += Clock.DeltaTime / FadeInTime)
        {
            SetAlpha(alpha);
            yield return null;
        }
        SetAlpha(1);
    }

    private void SetAlpha(float alpha)
    {
        Center.Color = Color.White with { a = alpha };
        foreach (var edge in Edges)
            edge.Color = Center.Color;
    }
}
