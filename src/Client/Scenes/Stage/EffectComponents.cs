using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Scrolling textures, strands that swing, and sprites that alternate.</summary>
public sealed class EffectComponents : Showcase
{
    private readonly List<SceneNode> _swinging = [];

    protected override void OnCreate()
    {
        new SceneNode("Camera", SceneNode).Add<Camera>().Background = Theme.Backdrop;
        ShowSheets();
        ShowScrolling();
        ShowStrands();
        ShowFading();
        ShowRepeats();
    }

    protected override void OnUpdate()
    {
        foreach (var node in _swinging)
        {
            var (sin, cos) = MathF.SinCos((float)Clock.Time * 3);
            node.LocalPosition = node.LocalPosition with { Y = -1 + sin };
            node.LocalScale = new(1 + cos / 2);
        }
    }

    private void ShowSheets()
    {
        foreach (var wrap in Enum.GetValues<TextureAnimation.AnimWrapType>())
        {
            var sheet = AddQuad("AbRes/Effects/ripple", -7 + 2 * (int)wrap, 3.4f).Add<TextureAnimation>();
            (sheet.TileX, sheet.TileY, sheet.FrameCount, sheet.WrapType) = (4, 2, 7, wrap);
        }
        for (var i = 0; i < 2; i++)
        {
            var shared = AddQuad("AbRes/Effects/ripple", 2 * i, 3.4f);
            var sheet = shared.Add<SharedTextureAnimation>();
            (sheet.TileX, sheet.TileY) = (4, 2);
            // These components read their fields when they are enabled.
            shared.SetActive(false);
            shared.SetActive(true);
        }
    }

    private void ShowScrolling()
    {
        AddQuad("AbRes/Effects/flow", 4, 3.4f).Add<UvAnimation>().uvOffsetSpeed = new(0.3f, -1);
        var shared = AddQuad("AbRes/Guide/chevron", 6.5f, 3.4f);
        shared.SetActive(false);
        shared.Add<SharedUvAnimation>().Vel = new(-0.7f, 0);
        shared.SetActive(true);
    }

    private void ShowStrands()
    {
        for (var i = 0; i < 3; i++)
        {
            var node = new SceneNode("Strand", SceneNode) { LocalPosition = new(-7 + 3 * i, -1, 0) };
            var line = node.Add<LineRenderer>();
            (line.Width, line.Color, line.WidthCurve) = (0.3f, Theme.Accent, new(new(0, 1), new(1, 0.1f)));
            node.SetActive(false);
            var strand = node.Add<LineRebdererAni>();
            (strand.Line, strand.DingDianJuli, strand.GenSuiSpeed, strand.RaoDongSpeed) = (line, 2.2f, 14, 5);
            (strand.PingPong, strand.SuiJi) = (new(0, 0.04f * i), new(0, i == 2 ? 0.03f : 0));
            node.Add<LineScaler>().Lr = line;
            node.SetActive(true);
            _swinging.Add(node);
        }
    }

    private void ShowFading()
    {
        var row = new SceneNode("Turns", SceneNode) { LocalPosition = new(3, -1, 0) };
        row.SetActive(false);
        var fade = row.Add<SpriteFadeCtrl>();
        fade.Sprites =
            [.. Enumerable.Range(0, 5).Select(i => new SceneNode("Star", row) { LocalPosition = new(i, 0, 0) }.Add<SpriteRenderer>())];
        foreach (var star in fade.Sprites)
            (star.Sprite, star.Size, star.Color) = (Shapes.Find("star"), new(0.8f), Theme.Own);
        row.SetActive(true);
    }

    /// <summary>
    /// A cell of a sprite sheet, a texture that repeats as its node grows, and a ghost that plays its animations in turn.
    /// </summary>
    private void ShowRepeats()
    {
        for (var i = 0; i < 3; i++)
        {
            var cell = new SceneNode("Cell", SceneNode) { LocalPosition = new(-7 + 1.6f * i, -3.4f, 0), LocalScale = new(1.3f) };
            var renderer = cell.Add<MeshRenderer>();
            renderer.SharedMaterial = AssetStore.Load<Material>("AbRes/Effects/ripple");
            renderer.Overrides.SetVector("_MainTex_ST", new(1 / 4f, 1 / 2f, 0, 0));
            var sheet = cell.Add<TextureSheetQuad>();
            (sheet.TileX, sheet.TileY, sheet.WantRebuild) = (4, 2, true);

            var arrows = new SceneNode("Arrows", SceneNode)
                { LocalPosition = new(-1.6f + 1.9f * i, -3.4f, 0), LocalScale = new(i + 1, 1, 1) };
            arrows.Add<MeshRenderer>().SharedMaterial = AssetStore.Load<Material>("AbRes/Guide/chevron");
            arrows.Add<UvExpandQuad>().MonitorTrans = arrows;
        }

        var ghost = new SceneNode("Ghost", SceneNode) { LocalPosition = new(7, -4, 0) };
        ghost.SetActive(false);
        ghost.Add<SkeletonAnimation>().skeletonDataAsset = AssetStore.Load<SkeletonDataAsset>("ghost");
        (ghost.Add<SpineAnimSeq>().Anims, ghost.Get<SpineAnimSeq>()!.Loop) = (["born", "atk01_1", "idle01"], true);
        ghost.SetActive(true);
    }

    private SceneNode AddQuad(string texture, float x, float y)
    {
        var node = new SceneNode(texture, SceneNode) { LocalPosition = new(x, y, 0), LocalScale = new(1.8f) };
        node.Add<MeshRenderer>().SharedMaterial = AssetStore.Load<Material>(texture);
        node.Add<FilledQuad>();
        return node;
    }
}
