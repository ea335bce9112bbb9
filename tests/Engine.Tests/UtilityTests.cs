/*
 * Checks the static helpers of Utility on a small tree, Root with Panel with Button, which the
 * constructor builds anew for each test. The tests cover searching by path, layers, removing
 * children, finding parents and fitting text to a label.
 */
namespace Skirmish.Engine.Tests;

public class UtilityTests : SceneTest
{
    private readonly SceneNode _root = new("Root");
    private readonly SceneNode _panel;
    private readonly SceneNode _button;

    public UtilityTests()
    {
        _panel = new("Panel", _root);
        _button = new("Button", _panel);
    }

    [Fact]
    public void A_question_mark_in_a_path_includes_hidden_children()
    {
        _panel.SetActive(false);
        Assert.Null(Utility.FindGoByPath("Root/Panel/Button"));
        Assert.Same(_button, Utility.FindGoByPath("?Root/Panel/Button"));
        Assert.Same(_root, Utility.FindGoByPath("?Root"));
        // A path begins at a root of the scene, so a search from Panel finds nothing, even with
        // the question mark.
        Assert.Null(Utility.FindGoByPath("?Panel/Button"));
        Assert.Null(Utility.FindGoByPath(""));
    }

    [Fact]
    public void Layers_are_applied_to_all_children()
    {
        _button.Layer = 3;
        Utility.SetLayer(_root, "UI");
        Assert.Equal(Layers.UI, _button.Layer);
        _button.Layer = 3;
        Utility.AdjustToParentLayer(_panel);
        // Only the panel takes over its parent's layer. The button keeps its own 3.
        Assert.Equal(3, _button.Layer);
        Utility.SetLayerSimple(_panel, 9);
        // SetLayerSimple reaches down to the button, but not up to the root, which still has the 5
        // of the UI layer.
        Assert.Equal((9, 5), (_button.Layer, _root.Layer));
        // A missing node must be accepted without an exception.
        Utility.SetLayer(null, 1);
    }

    [Fact]
    public void All_children_but_one_can_be_removed()
    {
        _ = new SceneNode("Keep", _root);
        Utility.RemoveAllChild(_root, "Keep");
        Assert.Equal("Keep", Assert.Single(_root.Children).ObjectName);
        // The field still holds its reference. The comparison is true because the engine's
        // operator treats destroyed objects as null, and the button was destroyed along with the
        // panel.
        Assert.True(_button == null);
    }

    [Fact]
    public void Parents_are_found_from_the_node_or_from_above_it()
    {
        var buttonComponent = _button.Add<CallbackRecorder>();
        var rootComponent = _root.Add<CallbackRecorder>();
        // Without includeSelf the search starts at the parent, so the button's own component is
        // passed over.
        Assert.Same(rootComponent, Utility.FindParent<CallbackRecorder>(_button));
        Assert.Same(buttonComponent, Utility.FindParent<CallbackRecorder>(_button, includeSelf: true));
        // A node counts as a child of itself.
        Assert.True(Utility.IsChildOf(_button, _root) && Utility.IsChildOf(_root, _root) && !Utility.IsChildOf(_root, _button));
    }

    [Fact]
    public void A_text_is_shortened_to_one_line_of_its_label()
    {
        var label = _button.Add<Label>();
        label.Font = 20;
        _button.Add<Rectangle>().SizeDelta = new(100, 20);
        const string text = "A rather long name of a player";
        var shown = Utility.GetShortString(text, label)!;
        // Without the ellipsis, the result must be an unchanged beginning of the text.
        Assert.True(shown.EndsWith('…') && text.StartsWith(shown[..^1]));
        Assert.InRange(Utility.GetTextLength(shown, label), 60, 100);
        Assert.Equal("Bo", Utility.GetShortString("Bo", label));
        // Without a label there is no width to fit, so the same string comes back.
        Assert.Same(text, Utility.GetShortString(text, (ILabel?)null));

        var height = Utility.GetTextHeight(text, label, out var lines);
        // Each line is at least as high as the font size of 20.
        Assert.True(lines!.Length > 1 && height >= lines.Length * 20);
        Assert.Equal(0, Utility.GetTextHeight("", label));
    }
}
