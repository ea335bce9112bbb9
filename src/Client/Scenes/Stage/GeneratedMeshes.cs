using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Meshes that are generated at runtime: bars, tiles, frames, rings and sectors.</summary>
public sealed class GeneratedMeshes : Showcase
{
    private readonly List<FilledSprite> _bars = [];
    private readonly List<FilledQuad> _quads = [];

    protected override void OnCreate()
    {
        new SceneNode("Camera", SceneNode).Add<Camera>().Background = Theme.Backdrop;

        ShowBars();
        ShowFrames();
        ShowCurves();
    }

    protected override void OnUpdate()
    {
        var progress = (float)(Clock.Time / 4 % 1);
        foreach (var bar in _bars)
            bar.SetRatio(progress);
        foreach (var quad in _quads)
            quad.FillAmount = progress;
    }

    private void ShowBars()
    {
        var columns = Enum.GetValues<FillDirection>();
        for (var i = 0; i < columns.Length; i++)
        {
            var bar = Add<FilledSprite>(-7 + 2.2f * i, 3.7f);
            (bar.Method, bar.Sprite, bar.Size, bar.Color, bar.Invert) = (columns[i], Shapes.Round, new(110, 60), Theme.Good, i % 2 == 1);
            _bars.Add(bar);

            var quad = Add<FilledQuad>(-7 + 2.2f * i, 2.2f);
            (quad.FillDirection, quad.StartAngle) = (columns[i], 90);
            quad.SceneNode.Get<MeshRenderer>()!.Color = Theme.Accent;
            _quads.Add(quad);
        }

        var tiles = Add<TiledSprite>(6, 3.7f);
        (tiles.Sprite, tiles.Size, tiles.Color, tiles.Ratio) = (Shapes.Disc, new(200, 20), Theme.Own, 0.59f);
        tiles.TileWidth = 20;
    }

    private void ShowFrames()
    {
        for (var i = 0; i < 3; i++)
        {
            var frame = Add<NineSlicedSprite>(-6 + 3.5f * i, 0.3f);
            (frame.Sprite, frame.Size, frame.Color) = (Shapes.Frame, new(60 + 60 * i, 60 + 15 * i), Theme.Friend);

            var strip = Add<NineSlicedQuad>(4 + 1.5f * i, -1.2f);
            strip.SceneNode.Get<MeshRenderer>()!.SharedMaterial = AssetStore.Load<Material>("AbRes/Indicator/strip");
            (strip.Pivot, strip.SizeTotal, strip.SizeCenter) = (Pivot.Bottom, new(1.2f, 2), new(1, 1.8f));
            (strip.UvMinCenter, strip.UvMaxCenter) = (new(0.15f, 0), new(0.85f, 0.88f));
            strip.ResizeStrip(new(0.3f + 0.3f * i, 1.5f + i));
        }
    }

    private void ShowCurves()
    {
        for (var i = 0; i < 4; i++)
        {
            var arc = Add<ArcMesh>(-6.5f + 3 * i, -3.2f);
            (arc.Angle, arc.UseVertexColor, arc.FadeInRatio, arc.ArcWidth) = (90 * (i + 1), true, 0.3f, 0.15f);
            arc.Color = new() { Colors = [(0, Theme.Enemy), (1, Theme.Own)] };
            arc.SceneNode.Get<MeshRenderer>()!.SharedMaterial = AssetStore.Load<Material>("AbRes/Indicator/band");

            var sector = Add<SectorMesh>(-6.5f + 3 * i, -3.2f);
            (sector.Angle, sector.EdgeWidth, sector.RadiusPart) = (30 + 60 * i, 0.03f, 1 + i % 2);
            sector.SceneNode.LocalScale = new(0.8f);
            sector.SceneNode.Get<MeshRenderer>()!.SharedMaterial = AssetStore.Load<Material>("AbRes/Indicator/sector");
        }
    }

    private T Add<T>(float x, float y) where T : MeshShape, new()
    {
        var shape = new SceneNode(typeof(T).Name, SceneNode) { LocalPosition = new(x, y, 0) }.Add<T>();
        shape.WantRebuild = true;
        return shape;
    }
}
