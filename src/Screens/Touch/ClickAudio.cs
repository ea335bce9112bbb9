namespace Skirmish.Screens;

/// <summary>Plays a sound when its node is clicked.</summary>
[AddedFor("AudioName")]
public sealed class ClickAudio : Component, IClicked
{
    public string AudioName = "AbRes/Audio/UI/click";
    public float Volume = 1;

    void IClicked.OnClick(Pointer pointer) => AudioManager.Instance.PlaySound(AudioName, Volume);
}
