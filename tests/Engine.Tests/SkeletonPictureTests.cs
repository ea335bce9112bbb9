namespace Skirmish.Engine.Tests;

/// <summary>The visible parts of a model, their order and their materials.</summary>
public class SkeletonPictureTests : SceneTest
{
    private readonly SkeletonAnimation _model;

    public SkeletonPictureTests()
    {
        Display.Open("Test", 160, 90, offscreen: true);
        new SceneNode("Camera") { LocalPosition = new(0, 0.5f, 0) }.Add<Camera>().HalfHeight = 1;
        _model = Make();
    }

    [Fact]
    public void Objects_can_be_drawn_between_two_parts_of_a_model()
    {
        var curtain = new SceneNode("Curtain").Add<SpriteRenderer>();
        (curtain.Sprite, curtain.Size, curtain.Color, curtain.SortingOrder) = (Shapes.Box, new(9, 9), new(0, 1, 0), 5);
        Assert.True(IsGreenAllOver());

        var front = new SceneNode("Front", _model.SceneNode).Add<SubmeshRenderer>();
        (front.Index, front.SortingOrder) = (1, 6);
        _model.submeshSeparators = ["body"];
        _model.Reset();
        Assert.False(IsGreenAllOver());

        front.Index = 2;
        Assert.True(IsGreenAllOver());
    }

    [Fact]
    public void Models_with_one_shader_share_a_material()
    {
        var other = Make();
        _model.SetShader("Sprites/Grey");
        other.SetShader("Sprites/Grey");
        Assert.Equal("Sprites/Grey", other.SharedMaterial!.Shader);
        Assert.Same(_model.SharedMaterial, other.SharedMaterial);

        _model.SetShader("");
        Assert.False(_model.SharedMaterial);
    }

    [Fact]
    public void Models_can_be_brightened()
    {
        var before = Sum();
        _model.Overrides.SetFloat("_Brightness", 2);
        Assert.True(Sum() > before * 1.1);

        float Sum()
        {
            Frames(2);
            var picture = Display.Capture()!;
            return Enumerable.Range(0, 160 * 90).Select(i => picture.GetPixel(i % 160, i / 160)).Sum(color => color.r + color.g + color.b);
        }
    }

    private static SkeletonAnimation Make()
    {
        var node = new SceneNode("Model");
        node.SetActive(false);
        var model = node.Add<SkeletonAnimation>();
        model.skeletonDataAsset = AssetStore.Load<SkeletonDataAsset>("hero");
        node.SetActive(true);
        return model;
    }

    private bool IsGreenAllOver()
    {
        Frames(2);
        var picture = Display.Capture()!;
        for (var x = 60; x < 100; x++)
        {
            for (var y = 20; y < 70; y++)
            {
                if (picture.GetPixel(x, y) is not { r: 0, b: 0 })
                    return false;
            }
        }
        return true;
    }
}
