namespace Skirmish.Scenes;

/// <summary>A screen without a template: its fields are created automatically and labelled with their names.</summary>
public sealed class Unarranged : Showcase
{
    protected override void OnCreate() => UnarrangedPage.Create(SceneNode, usePool: false);
}

[ResourceConfig("Scenes/Unarranged")]
public sealed class UnarrangedPage : PrefabInstance<UnarrangedPage>
{
    public Label TxtName;
    public Label TxtLevel;
    public Image ImgPortrait;
    public Image[] ImgMedals = [];
    public Slider SliExp;
    public Toggle TglReady;

    [Stored] private Canvas[] _canvasList = [];

    [Control] private void OnReady() => TglReady.Value = !TglReady.Value;

    [Control] private void OnLeave() => TxtName.Text = $"{_canvasList.Length} canvas";
}
