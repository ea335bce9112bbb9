namespace Skirmish.Client;

/// <summary>Shows the tasks of the chosen talents.</summary>
public sealed class UITalentTaskItem : UIPlayerCtrlItem
{
    public UITalentTaskButton[] Btns;

    protected override void OnAwake() => Show(null);

    protected override void OnInitializeCtrlEntity()
    {
        CtrlEntity!.Talent?.ChooseCallback += Show;
        Show(CtrlEntity.Talent);
    }

    protected override void OnUninitializeCtrlEntity()
    {
        CtrlEntity!.Talent?.ChooseCallback -= Show;
        Show(null);
    }

    /// <summary>A task that is finished keeps its button until the next talent is chosen.</summary>
    private void Show(ComTalent? talent)
    {
        var shownCount = 0;
        for (var level = 1; level <= talent?.ChoosedLvl && shownCount < Btns.Length; level++)
        {
            if (talent.Choice[level - 1].Task is { } task)
                Btns[shownCount++].Task = task;
        }

        for (var i = 0; i < Btns.Length; i++)
        {
            Btns[i].Task = i < shownCount ? Btns[i].Task : null;
            Btns[i].SceneNode.SetActive(Btns[i].Task is { Finished: false });
        }
    }
}
