/*
 * Pauses the battle and marks a skill button with an effect until that button sends a Release
 * input.
 */
namespace Skirmish.Client;

public sealed class GcWaitSkillBtnClick : GuideClip<GcWaitSkillBtnClickMeta>
{
    private SceneNode? _effect;

    /// <summary>Null after the battle screen was closed.</summary>
    public SkillButton? Button { get; private set; }

    protected override void OnStart()
    {
        // Comes before the early Stop below, because OnStop resumes in that case too and would
        // otherwise undo another clip's pause.
        Guide.Pause();
        Button = UIBattle.HasInstance ? UIBattle.Instance.Skill.SkillButtons.ElementAtOrDefault(Meta.BtnIdx) : null;
        if (!Button)
        {
            Log.Warning($"Guide {Guide.Id} waits for skill button {Meta.BtnIdx}, which does not exist.");
            Stop();
            return;
        }
        Button.SendInputCallback += OnSendInput;
        _effect = ResourceManagerExt.LoadAndInstantiate(GcWaitSkillBtnClickMeta.Effect, Button.SceneNode);
    }

    protected override void OnUpdate()
    {
        // The button can be destroyed with its screen, after which no input would end the wait.
        if (!Button)
            Stop();
    }

    protected override void OnStop()
    {
        if (Button)
            Button.SendInputCallback -= OnSendInput;
        Utility.SafeDestroy(_effect);
        Guide.Resume();
    }

    private void OnSendInput(SkillInputType input)
    {
        // Other kinds of input leave the clip running.
        if (input == SkillInputType.Release)
            Stop();
    }
}
