namespace Skirmish.Engine.Tests;

public sealed class Drawer : Component
{
    public ClipPlayer Player;
    public Layouts Arrangement;
    public SceneNode Box;
    public SceneNode[] Lamps;
    public float Light { get; set; }
    public List<string> Events = [];

    private void OnEnd(string clip) => Events.Add(clip);
}

public class ClipTests : SceneTest
{
    private readonly ContentFolder _content = new();
    private readonly Drawer _drawer;

    public ClipTests()
    {
        _content.Write(("templates/Drawer.xml", """
            <Page Class="Drawer" At="center middle 0 0 200 200" As="Player">
              <Clip Name="light" Time="0.5" Done="OnEnd">
                <Track Field="Light" Keys="0 0, 0.25 8, 0.5 2"/>
                <Track Node="Box" Field="Active" Keys="0 1, 0.25 0"/>
                <Track Node="Lamps" Field="Turn" Keys="0 0, 0.25 90"/>
              </Clip>
              <Clip Name="wait" Time="1"/>
              <Node Name="Box" At="left top 10 20 50 40">
                <Clip Name="open" Move="from left" Time="0.5"/>
                <Clip Name="close" Move="to top" Time="0.5"/>
                <Clip Name="fade" Move="fade" Time="0.5"/>
              </Node>
              <Node Name="Lamps" Times="2"/>
              <Layouts Name="Arrangement"><Layout Name="low" Box="right bottom 0 0"/><Layout Name="none" Box="off"/></Layouts>
            </Page>
            """));
        _drawer = AssetStore.Load<SceneNode>("Drawer")!.Copy().Get<Drawer>()!;
    }

    public override void Dispose()
    {
        _content.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_clip_animates_its_targets_and_keeps_the_last_values()
    {
        Assert.True(_drawer.Player.Play());
        Frame.Run(0.125);
        Assert.Equal((4f, true), (_drawer.Light, _drawer.Box.ActiveSelf));
        Frame.Run(0.25);
        Assert.Equal((5f, false), (_drawer.Light, _drawer.Box.ActiveSelf));
        Assert.All(_drawer.Lamps, lamp => Assert.Equal(90, lamp.LocalAngle, 0.01f));
        Assert.Empty(_drawer.Events);
        Frame.Run(0.25);
        Assert.Equal((2f, false), (_drawer.Light, _drawer.Player.IsPlaying));
        Assert.Equal(["light"], _drawer.Events);
    }

    [Fact]
    public void A_sampled_clip_that_is_stopped_keeps_its_first_frame()
    {
        _drawer.Light = 7;
        _drawer.Player.Stop();
        _drawer.Player.Play("light");
        _drawer.Player.Sample();
        _drawer.Player.Stop();
        Frames(3);
        Assert.Equal(0, _drawer.Light);
        Assert.Empty(_drawer.Events);
    }

    [Fact]
    public void Clips_that_play_on_activation_apply_their_first_frame_immediately()
    {
        _drawer.SceneNode.SetActive(false);
        (_drawer.Light, _drawer.Player.PlayOnEnable) = (7, true);
        _drawer.SceneNode.SetActive(true);
        Assert.Equal(0, _drawer.Light);

        Frame.Run(0.125);
        _drawer.SceneNode.SetActive(false);
        _drawer.SceneNode.SetActive(true);
        Assert.Equal(0, _drawer.Light);
    }

    [Fact]
    public void Missing_clips_have_no_length_and_empty_ones_only_wait()
    {
        Assert.False(_drawer.Player.Play("none"));
        Assert.Equal((0f, 1f), (_drawer.Player.LengthOf("none"), _drawer.Player.LengthOf("wait")));
        _drawer.Player.Play("wait");
        Frame.Run(0.25);
        Assert.True(_drawer.Player.IsPlaying);
    }

    [Fact]
    public void Slides_are_relative_to_the_original_position_even_if_interrupted()
    {
        var box = _drawer.Box.Rectangle!;
        var player = _drawer.Box.Get<ClipPlayer>()!;
        player.Play("open");
        player.Sample();
        Assert.Equal(new(-50, -20), box.AnchoredPosition);
        Frame.Run(0.25);
        Assert.Equal(new(-20, -20), box.AnchoredPosition);

        player.Play("close");
        Frame.Run(0.25);
        Frame.Run(0.25);
        Assert.Equal(new(10, 40), box.AnchoredPosition);
        player.Play("open");
        Frame.Run(0.25);
        Frame.Run(0.25);
        Assert.Equal(new(10, -20), box.AnchoredPosition);
    }

    [Fact]
    public void A_clip_adds_missing_components()
    {
        _drawer.Box.Get<ClipPlayer>()!.Play("fade");
        Frame.Run(0.25);
        Assert.Equal(0.5f, _drawer.Box.Get<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void A_cross_fade_starts_from_the_current_values()
    {
        _drawer.Player.Clips.Add(new()
        {
            Name = "dark", Length = 1, Tracks = [new() { Node = _drawer.SceneNode, Field = "Light", Times = [0], Values = [Vector4.Zero] }],
        });
        _drawer.Player.Play("light");
        Frame.Run(0.25);
        _drawer.Player.CrossFade("dark", 0.25f);
        Frame.Run(0.125);
        Assert.InRange(_drawer.Light, 0.5f, 7.5f);
        Frame.Run(0.125);
        Assert.Equal(0, _drawer.Light);
    }

    [Fact]
    public void A_layout_state_moves_and_hides_its_nodes()
    {
        Assert.True(_drawer.Arrangement.Apply("low"));
        Assert.Equal((Vector2.Zero, new Vector2(50, 40)), (_drawer.Box.Rectangle!.AnchoredPosition, _drawer.Box.Rectangle.Size));
        _drawer.Arrangement.Apply("none");
        Assert.False(_drawer.Box.ActiveSelf);
        _drawer.Arrangement.Apply("low");
        Assert.True(_drawer.Box.ActiveSelf);
        Assert.False(_drawer.Arrangement.Apply("other"));
    }

    [Fact]
    public void A_boolean_of_an_animator_plays_its_clip_forward_and_backward()
    {
        var animator = _drawer.SceneNode.Add<Animator>();
        animator.Clips.Add(new()
        {
            Name = "Active", Length = 0.25f,
            Tracks = [new() { Node = _drawer.SceneNode, Field = "Light", Times = [0, 0.25f], Values = [Vector4.Zero, new(4)] }],
        });
        animator.SetBool("Active", true);
        Frame.Run(0.25);
        Assert.Equal(4, _drawer.Light);
        animator.SetBool("Active", false);
        Frame.Run(0.125);
        Assert.Equal(2, _drawer.Light);
        Frame.Run(0.25);
        Assert.Equal((0f, false), (_drawer.Light, animator.GetBool("Active")));
    }
}
