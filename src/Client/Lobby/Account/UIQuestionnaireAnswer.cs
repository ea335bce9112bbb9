namespace Skirmish.Client;

public sealed class UIQuestionnaireAnswer : Component
{
    public Toggle Choice;
    public Label Text;

    /// <param name="onlyOne">None where several answers may be chosen.</param>
    public void Init(string text, ToggleGroup? onlyOne)
    {
        Text.Text = text;

        // A switch joins its group when it appears.
        Choice.SceneNode.SetActive(false);
        Choice.Group = onlyOne;
        Choice.SceneNode.SetActive(true);
    }
}
