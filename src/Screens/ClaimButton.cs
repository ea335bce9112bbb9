namespace Skirmish.Screens;

/// <summary>Shows whether an award can be claimed, is not available yet, or was already claimed.</summary>
public sealed class ClaimButton : Component
{
    /// <summary>One of these three is shown.</summary>
    public SceneNode CanGet;
    public SceneNode NotYet;
    public SceneNode Got;

    /// <summary>The condition for the award.</summary>
    public Label TxtNotYet;

    /// <summary>Raised when the player claims the award.</summary>
    public Handlers<ClaimButton> Claim { get; } = new();

    /// <param name="textKey">Key of the text for an award that is not available yet.</param>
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
