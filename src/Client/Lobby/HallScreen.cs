namespace Skirmish.Client;

/// <summary>A screen that is a place between battles, with a way back to where the player came from.</summary>
public abstract class HallScreen<T> : UIMenu<T> where T : HallScreen<T>
{
    [Control]
    protected void GoBack() => HallState.GoBack();
}
