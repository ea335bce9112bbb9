using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Texts and pictures in other colours and shapes than usual, and small things with several states.</summary>
public sealed class Lettering : Showcase
{
    private LetteringPage _page;

    protected override void OnCreate() => _page = LetteringPage.Create(SceneNode, usePool: false)!;

    protected override void OnDestroy() => UIScreenLog.DestroyInstance();
}

[ResourceConfig("Scenes/Lettering")]
public sealed class LetteringPage : PrefabInstance<LetteringPage>
{
    public MultiStateNode Weather;

    protected override void OnStart() => Delay(Change, 1, every: 1);

    private void Change()
    {
        Weather.StateIndex = (Weather.StateIndex + 1) % Weather.States.Length;
        UIScreenLog.Log($"{Clock.Time:0.0} s: the weather is now number {Weather.StateIndex}");
    }

    private bool IsOdd() => (int)Clock.Time % 2 == 1;
}
