using System.Numerics;
using Fernway.Script;
using Fernway.Ui;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Menus;

/// <summary>A small panel of news in a corner of the title. Its words come with the game.</summary>
public sealed class NewsView : Component
{
    /// <summary>Its upper left corner lies this far from the left edge and from the lower edge of the screen.</summary>
    const float Left = 50, Top = 150;

    SceneObject? m_news_view;

    /// <param name="locale">"ja" or "en".</param>
    public void Create(string locale)
    {
        var language = locale == "ja" ? eLocaleLanguage.JP : eLocaleLanguage.EN;
        m_news_view ??= Kit.Screen(Object, "News", 0, screen =>
        {
            var panel = screen.Box("panel").Pin(0, 0).Sized(390, 128).DarkWindow();
            panel.At(Left, Top - panel.Size.Y);
            var topLeft = new Vector2(0, 1);
            panel.Box("header").Fill(28, 0, 20, 18).Text(GetLocaleText(TITLE_NEWS_HEADER_ID, language), Kit.TextTiny, Kit.Rule, topLeft);
            panel.Box("text").Fill(28, 0, 20, 50).Text(GetLocaleText(TITLE_NEWS_TEXT_ID, language), Kit.TextTiny, Kit.Paper, topLeft);
        }).Object;
        Hide();
    }

    public void Show() => m_news_view?.Active = true;
    public void Hide() => m_news_view?.Active = false;

    /// <summary>Closes the panel for good.</summary>
    public void RequestDestroy()
    {
        m_news_view?.Destroy();
        m_news_view = null;
    }
}
