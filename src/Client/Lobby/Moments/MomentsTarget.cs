namespace Skirmish.Client;

/// <summary>The pages of the noticeboard, in tab order.</summary>
public enum eMomentsShowType { MyMoments, Hot, Relation, Message }

/// <summary>A page of the noticeboard, and the number of the post that is open there (0 for none).</summary>
/// <param name="Tab">The selected tab on the page with the reactions.</param>
public sealed record MomentsTarget(eMomentsShowType Page, ulong StateNum, int Tab = 0);
