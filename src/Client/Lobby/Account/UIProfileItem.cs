namespace Skirmish.Client;

/// <summary>An account of this machine, in a list to choose from.</summary>
public sealed class UIProfileItem : Component
{
    public Label TxtName;
    public Label TxtLevel;

    /// <summary>The account that was used last.</summary>
    public SceneNode Last;

    private Action _choose;

    public void Init(string id, Action choose)
    {
        (TxtName.Text, _choose) = (Profile.NameOf(id), choose);
        TxtLevel.Text = Texts.Get("Common_Lv_1", Profile.LevelOf(id));
        Last.SetActive(id == Profile.Id);
    }

    [Control]
    private void OnClick() => _choose();
}
