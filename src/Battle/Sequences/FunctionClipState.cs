/*
 * Stages of a clip, normally passed from top to bottom; FunctionClip.State runs OnStart and OnStop
 * when Running is entered and left.
 */
namespace Skirmish.Battle;

public enum FunctionClipState
{
    Wait,
    Running,
    Finish,
}
