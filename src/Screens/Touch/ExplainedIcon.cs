namespace Skirmish.Screens;

/// <summary>An icon that tells what it stands for as long as somebody holds it.</summary>
public abstract class ExplainedIcon : Component
{
    public Image ImgIcon;
    public SceneNode TipsNode;
    public Label TipsName;
    public Label TipsDesc;

    protected abstract (string Name, string Desc) Explanation { get; }

    protected override void OnDisable() => TipsNode.SetActive(false);

    [Control]
    private void OnPress()
    {
        (TipsName.Text, TipsDesc.Text) = Explanation;
        TipsNode.SetActive(true);
    }

    [Control]
    private void OnRelease() => TipsNode.SetActive(false);
}
