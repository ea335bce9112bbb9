// Unreachable: templates set the texts of labels with Text="@Key"
namespace Skirmish.Engine;

/// <summary>Sets the text of a label when it is created. Does not react to a change of the language.</summary>
public sealed class TextLocalize : Component
{
    /// <summary>If null, the label on its own node.</summary>
    [Optional] public ILabel? Text;

    public string TextKey = "";

    protected override void OnCreate()
    {
        if ((EngineObject.IsDestroyed(Text) ? SceneNode.Get<ILabel>() : Text) is not { } label)
            return;

        var text = Texts.Get(TextKey);
        if (TextKey == "" || text != "")
            label.Text = text;
    }
}
