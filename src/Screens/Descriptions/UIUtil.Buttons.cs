namespace Skirmish.Screens;

public static partial class UIUtil
{
    /// <summary>Updates a claim button depending on whether there is an award to claim.</summary>
    public static void RefreshGetButton(Button? btn, Label? txt, bool bGet)
    {
        if (!UISystem.HasInstance || !btn)
            return;

        var (looks, index) = (UISystem.Instance, bGet ? 1 : 0);
        foreach (var gray in btn.SceneNode.GetAllBelow<ButtonTextGray>(inactive: true))
            gray.Enabled = false;
        if (btn.SceneNode.Get<Image>() is { } image)
            image.Sprite = looks.GetFunBtnSprites[index];
        if (!txt)
            return;
        txt.Color = btn.Interactable ? looks.GetFunTxtColors[index] : looks.GetFunTxtGray;
        UIUtility.SetOutlineColor(txt, btn.Interactable ? looks.GetFunTxtOutColors[index] : looks.GetFunTxtOutGray);
    }
}
