// Unmet: templates give labels their texts, by Text="@Key"
namespace Skirmish.Engine;

/// <summary>Gives a label its text once, when it is created. It does not follow a change of language.</summary>
public sealed class TextLocalize : Component
{
    /// <summary>The label of its own node if none is named.</summary>
    [Optional] public ILabel? Text;

    public string TextKey = "";

    protected override void OnCreate()
    {
        if ((EngineObject.Gone(Text) ? SceneNode.Get<ILabel>() : Text) is not { } label)
            return;

        var text = Texts.Get(TextKey);
        if (TextKey == "" || text != "")
            label.Text = text;
    }
}
