/*
 * Shows one row of players from an array of ids, and on a click closes the list and opens that
 * player's card.
 */
namespace Skirmish.Client;

/// <summary>A row of players who like a post.</summary>
public sealed class UIMomentsLikeRowItem : Component, IScrollViewFillItem
{
    public PlayerView[] Items;

    public void SetFillParam(object? p, int idx)
    {
        if (p is not string[] players)
            return;
        for (var i = 0; i < Items.Length; i++)
        {
            // Views beyond the array are hidden: with 2 players, those from index 2 on.
            Items[i].SceneNode.SetActive(i < players.Length);
            if (i < players.Length)
                Items[i].Show(players[i]);
        }
    }

    [Control]
    private void OnClickPlayer(int index)
    {
        UIPopupStateLikeList.Instance.Close();
        Items[index].OpenCard();
    }
}
