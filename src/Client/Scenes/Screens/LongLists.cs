using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Virtualised lists with a thousand rows, and controls that filter them.</summary>
public sealed class LongLists : Showcase
{
    public LongListsPage Page { get; private set; }

    protected override void OnCreate() => Page = LongListsPage.Create(SceneNode, usePool: false)!;
}

[ResourceConfig("Scenes/LongLists")]
public sealed class LongListsPage : PrefabInstance<LongListsPage>
{
    private static readonly string[] Streets = ["Shelf", "Drawer", "Windowsill", "Tin"];

    public TabButtonGroup Tabs;
    public ScrollViewFiller Names;
    public ScrollViewFiller Numbers;
    public SwitchButton Order;
    public UIShrinkAnim Panel;
    public SceneNode Button;

    protected override void OnStart()
    {
        Numbers.Fill(Enumerable.Range(1, 500).Select(i => $"{i}"));
        Order.StateChangeCallback = _ => Fill();
        UIBlinker.AddBlink(Button, 0.4f, 0);
        Fill();
    }

    [Control]
    private void OnTab(int tab)
    {
        Tabs.CurIndex = tab;
        Fill();
    }

    [Control] private void OnFold(bool fold) => Panel.SetState(fold);

    [Control] private void OnMiddle() => Names.SkipTo(500);

    private void Fill()
    {
        var names = Enumerable.Range(1, 1000).Select(i => $"{Streets[Math.Max(Tabs.CurIndex, 0)]} {i}");
        Names.Fill(Order.CurState == 0 ? names : names.Reverse());
    }
}

public sealed class TextRow : Component, IScrollViewFillItem
{
    public Label Caption;

    public void SetFillParam(object? p, int idx) => Caption.Text = p as string ?? "";
}
