namespace Skirmish.Client;

/// <summary>What explains the game lies in it, over everything else. With it, all of that goes.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Guide/UIGuideRoot")]
public sealed class UIGuideRoot : UIMenu<UIGuideRoot>
{
    public SceneNode Root;
}
