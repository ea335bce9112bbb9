namespace Skirmish.Screens;

/// <summary>Filters that are applied to an input field at every change, before the text is sent.</summary>
public static class InputFilters
{
    extension(InputField input)
    {
        public void RemoveEmoji() => input.Change.Add(() => input.Replace(Util.RemoveEmoji(input.Text)));

        /// <summary>Also removes forbidden words. A change that would make the text shorter in this way is undone.</summary>
        public void RemoveForbiddenWords()
        {
            var accepted = input.Text;
            input.Change.Add(() =>
            {
                var filtered = Util.RemoveEmoji(Util.RemoveBadWord(input.Text));
                if (filtered != input.Text && filtered.Length < accepted.Length)
                    filtered = accepted;
                accepted = filtered;
                input.Replace(filtered);
            });
        }

        // The text behind the caret stays the same, so the caret keeps its distance from the end.
        private void Replace(string text)
        {
            if (text == input.Text)
                return;
            var caret = input.Caret + text.Length - input.Text.Length;
            input.Text = text;
            input.Select(caret, caret);
        }
    }
}
