using System.Collections;

namespace Skirmish.Client;

/// <summary>A number on a board that flips when the number changes.</summary>
public sealed class UIScoreBoard : Component
{
    /// <summary>Seconds for one flip.</summary>
    public float NeedTime = 1;

    public SceneNode HalfBoard;
    public Label ScoreText;

    /// <summary>The new number. During a flip, the board may still show the old one.</summary>
    public int Score { get; private set; }

    /// <summary>Sets the number without animation.</summary>
    public void SetScore(int val)
    {
        StopRoutines();
        HalfBoard.SetActive(false);
        Score = val;
        ScoreText.Text = val.ToString();
    }

    public void ChangeScore(int val)
    {
        StopRoutines();
        Score = val;
        StartRoutine(Flip());
    }

    protected override void OnDisable() => StopRoutines();

    private IEnumerator Flip()
    {
        HalfBoard.SetActive(true);
        HalfBoard.LocalScale = Vector3.One;
        for (var progress = 0f; progress <= 1;)
        {
            progress += Clock.DeltaTime / NeedTime;
            HalfBoard.LocalScale = new(1, 1 - 2 * progress, 1);
            if (progress >= 0.5f)
                ScoreText.Text = Score.ToString();
            yield return null;
        }
        HalfBoard.SetActive(false);
    }
}
