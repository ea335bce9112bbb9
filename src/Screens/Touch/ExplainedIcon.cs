namespace Skirmish.Screens;

/// <summary>An icon that shows an explanation while it is pressed.</summary>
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
