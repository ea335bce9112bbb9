namespace Skirmish.Screens;

/// <summary>Deactivates its node after some seconds.</summary>
public sealed class AutoHide : Component
{
    public float HideDelay = 1;

    protected override void OnEnable() => Delay(Hide, HideDelay);

    protected override void OnDisable() => CancelDelays();

    private void Hide() => SceneNode.SetActive(false);
}
