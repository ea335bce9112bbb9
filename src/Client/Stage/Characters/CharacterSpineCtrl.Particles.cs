namespace Skirmish.Client;

/// <content>Plays particle effects that belong to animations.</content>
public sealed partial class CharacterSpineCtrl
{
    private const string StepPrefix = "run_";

    private AnimationState? _subscribedState;

    /// <summary>Subscribes to the events of this state, and unsubscribes from the previous one. Null only unsubscribes.</summary>
    private void Subscribe(AnimationState? state)
    {
        if (_subscribedState != null)
        {
            _subscribedState.Start -= OnAnimStart;
            _subscribedState.End -= OnAnimEnd;
            _subscribedState.Event -= OnAnimEvent;
        }
        _subscribedState = state;
        if (state == null)
            return;
        state.Start += OnAnimStart;
        state.End += OnAnimEnd;
        state.Event += OnAnimEvent;
    }

    private void OnAnimStart(TrackEntry entry)
    {
        PlayParticles(entry.Animation.Name);
        UpdateAnimNodes(entry, playing: true);
    }

    private void OnAnimEnd(TrackEntry entry) => UpdateAnimNodes(entry, playing: false);

    private void OnAnimEvent(TrackEntry entry, string name)
    {
        PlayParticles(name);
        if (entry.Track == (int)AnimLayer.Foot && IsMoving && SceneNode.Layer == Layers.Default
            && name.StartsWith(StepPrefix, StringComparison.Ordinal))
            GameStuff.ShowFootEffect(SceneNode, Dir);
    }

    private void PlayParticles(string name)
    {
        foreach (var emitter in EvtPsNode)
        {
            if (emitter.SceneNode.ObjectName == name)
                emitter.Play();
        }
    }

    private void UpdateAnimNodes(TrackEntry entry, bool playing)
    {
        foreach (var node in AnimPsNode)
        {
            if (ContainsName(node.ObjectName, entry.Animation.Name))
                ShowParticles(node, playing);
        }
    }

    // Nodes whose name starts with "!" are hidden while the animation plays, and visible otherwise.
    private static void ShowParticles(SceneNode node, bool playing) => node.SetActive(playing != node.ObjectName.StartsWith('!'));

    /// <summary>
    /// True if the list, separated by "|", contains the name. Only checks the first occurrence, and only what follows it.
    /// </summary>
    private static bool ContainsName(string names, string name)
    {
        var end = names.IndexOf(name, StringComparison.Ordinal) + name.Length;
        return end >= name.Length && (end == names.Length || names[end] == '|');
    }
}
