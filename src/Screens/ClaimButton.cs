namespace Skirmish.Screens;

/// <summary>Something to be taken, that is not there yet, or that was taken already.</summary>
public sealed class ClaimButton : Component
{
    /// <summary>The one of these that fits is shown.</summary>
    public SceneNode CanGet;
    public SceneNode NotYet;
    public SceneNode Got;

    /// <summary>What has to happen first.</summary>
    public Label TxtNotYet;

    /// <summary>The player takes it.</summary>
    public Handlers<ClaimButton> Claim { get; } = new();

    /// <param name="textKey">For what is not there yet.</param>
    public void Show(bool canGet, bool got, string textKey = "Common_Unreach")
    {
        CanGet.SetActive(canGet && !got);
        NotYet.SetActive(!canGet && !got);
        Got.SetActive(got);
        TxtNotYet.Text = Texts.Get(textKey);
    }

    [Control]
    private void OnClaim() => Claim.Raise(this);
}
