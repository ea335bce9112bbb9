namespace Skirmish.Screens.Tests.Behaviours;

public sealed class StateTests : SceneTest
{
    [Fact]
    public void Each_state_shows_its_own_nodes_and_unknown_states_are_ignored()
    {
        SceneNode[] nodes = [new("a"), new("b"), new("c")];
        var root = new SceneNode("States");
        root.SetActive(false);
        var states = root.Add<MultiStateNode>();
        states.States = [new() { Nodes = [nodes[0], nodes[1]] }, new() { Nodes = [nodes[1], nodes[2]] }];
        root.SetActive(true);
        Assert.Equal([true, true, false], nodes.Select(node => node.ActiveSelf));

        states.StateIndex = 1;
        states.StateIndex = 5;
        Assert.Equal([false, true, true], nodes.Select(node => node.ActiveSelf));
    }

    [Fact]
    public void The_log_view_keeps_the_latest_lines_and_stays_closed()
    {
        UIScreenLog.Log("first\nsecond");
        Frames(1);
        Assert.Equal("first\nsecond", UIScreenLog.Instance.Text.Text);

        for (var i = 1; i <= 600; i++)
            UIScreenLog.Log(i);
        Frames(1);
        Assert.StartsWith("102\n", UIScreenLog.Instance.Text.Text);
        Assert.EndsWith("\n600", UIScreenLog.Instance.Text.Text);

        Pointers.Click(UIScreenLog.Instance.BtnClear.SceneNode.Parent!.Children[1]);
        UIScreenLog.Log("again");
        Assert.False(UIScreenLog.HasInstance);
        UIScreenLog.Disabled = false;
    }
}
