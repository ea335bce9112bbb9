namespace Skirmish.Screens;

/// <summary>Moves the audio listener to its node.</summary>
public sealed class AudioListenerCtrl : Component
{
    protected override void OnLateUpdate()
    {
        if (!AudioManager.HasInstance || !AudioManager.Instance.AudioListenerNode)
            return;
        var listener = AudioManager.Instance.AudioListenerNode;
        listener.Position = SceneNode.Position;
        listener.Rotation = SceneNode.Rotation;
    }
}
