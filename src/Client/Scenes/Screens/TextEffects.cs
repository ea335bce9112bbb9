using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Colour and shape effects for texts and pictures, and small controls with several states.</summary>
public sealed class TextEffects : Showcase
{
    private TextEffectsPage _page;

    protected override void OnCreate() => _page = TextEffectsPage.Create(SceneNode, usePool: false)!;

    protected override void OnDestroy() => UIScreenLog.DestroyInstance();
}

[ResourceConfig("Scenes/TextEffects")]
public sealed class TextEffectsPage : PrefabInstance<TextEffectsPage>
{
    public MultiStateNode Weather;
    public UIStar[] Stars;
    public UIVipTag Tag;
    public Button Claim;
    public Label ClaimText;

    private int _stars;

    protected override void OnStart()
    {
        Delay(Change, 1, every: 1);
        ShowStars();
    }

    [Control]
    private void OnClaim()
    {
        _stars = (_stars + 1) % (Stars.Length + 1);
        ShowStars();
    }

    private void ShowStars()
    {
        for (var i = 0; i < Stars.Length; i++)
            Stars[i].SetState(i < _stars);
        Tag.SetVip(_stars == Stars.Length);
        UIUtil.RefreshGetButton(Claim, ClaimText, _stars < Stars.Length);
    }

    private void Change()
    {
        Weather.StateIndex = (Weather.StateIndex + 1) % Weather.States.Length;
        UIScreenLog.Log($"{Clock.Time:0.0} s: the weather is now number {Weather.StateIndex}");
    }

    private bool IsOdd() => (int)Clock.Time % 2 == 1;
}
