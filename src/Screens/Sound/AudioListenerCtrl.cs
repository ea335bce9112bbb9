namespace Skirmish.Screens;

/// <summary>Put on a node, it lets the player hear from there.</summary>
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
