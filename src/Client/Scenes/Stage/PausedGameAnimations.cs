/*
 * Lays out a grid with a row for each rig and a column for each of its animations. OnCreate builds
 * the models before it adds the simulator, which OnStart restarts and OnUpdate then advances every
 * frame. Game time stands still as long as the page is enabled.
 */
using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Models, particles and clips that are animated in real time while the game time is paused.</summary>
public sealed class PausedGameAnimations : Showcase
{
    private static readonly string[] Rigs = ["role11", "role12", "role13", "role14", "u101", "u1310", "ghost"];

    private AnimSimulator _simulator = null!;

    protected override void OnCreate()
    {
        var camera = new SceneNode("Camera", SceneNode) { LocalPosition = new(0, 0.35f, 0) }.Add<Camera>();
        (camera.HalfHeight, camera.Background) = (4.4f, new(0.75f, 0.73f, 0.64f));
        for (var row = 0; row < Rigs.Length; row++)
            ShowAll(Rigs[row], 3.4f - 1.5f * row);
        _simulator = SceneNode.Add<AnimSimulator>();
    }

    protected override void OnEnable() => Clock.Scale = 0;

    protected override void OnStart() => _simulator.Restart();

    protected override void OnUpdate() => _simulator.DoUpdate();

    /// <summary>
    /// The clock's scale is static and outlives this page, so game time would stay stopped without
    /// this.
    /// </summary>
    protected override void OnDisable() => Clock.Scale = 1;

    private void ShowAll(string rig, float y)
    {
        var asset = AssetStore.Load<SkeletonDataAsset>(rig)!;
        var names = SpineSettings.Instance.GetAnimFilter(asset.GetSkeletonData()!.AnimFilter)!.Split('|');
        // Columns start at x = -5 and are 2.5 apart, so the third is at 0.
        for (var i = 0; i < names.Length; i++)
        {
            var node = new SceneNode(names[i], SceneNode) { LocalPosition = new(-5 + 2.5f * i, y, 0) };
            // The node stays inactive until the asset, animation and loop flag are set, so that
            // the model doesn't start without them.
            node.SetActive(false);
            var model = node.Add<SkeletonAnimation>();
            (model.skeletonDataAsset, model._animationName, model.loop) = (asset, names[i], true);
            // The controller is present but disabled, which leaves the looping animation to the
            // model itself.
            node.Add<CharacterSpineCtrl>().Enabled = false;
            node.SetActive(true);

            var text = new SceneNode("Name", node) { LocalPosition = new(0, -0.2f, 0) }.Add<TextRenderer>();
            (text.Text, text.Size, text.Color) = (names[i], 0.2f, Theme.Backdrop);
        }
    }
}
