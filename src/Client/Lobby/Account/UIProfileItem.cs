namespace Skirmish.Client;

/// <summary>An account in the list of accounts on this machine.</summary>
public sealed class UIProfileItem : Component
{
    public Label TxtName;
    public Label TxtLevel;

    /// <summary>Shown on the last used account.</summary>
    public SceneNode Last;

    private Action _onClick;

    public void Init(string id, Action onClick)
    {
        (TxtName.Text, _onClick) = (Profile.NameOf(id), onClick);
        TxtLevel.Text = Texts.Get("Common_Lv_1", Profile.LevelOf(id));
        Last.SetActive(id == Profile.Id);
    }

    [Control]
    private void OnClick() => _onClick();
}
