/*
 * Tests points and objects against the visible canvases. Find fills a list whose first entry is
 * the graphic in front, which Pointer takes as the one under it; IsCovered asks whether a modal
 * area comes before a target. Both go through the renderers from last to first and, within a
 * canvas, take children before their parent and later siblings before earlier ones.
 */
using System.Numerics;

namespace Engine2D;

/// <summary>Finds what lies under a point, front to back.</summary>
sealed class HitSearch(Picture picture)
{
    /// <summary>
    /// Appends without clearing, so the caller empties the list first.
    /// </summary>
    public void Find(Vector2 pixel, List<Graphic> hits)
    {
        var renderers = picture.FromBackToFront();
        for (var i = renderers.Length - 1; i >= 0; i--)
            if (renderers[i].Renderer is Canvas { Shows: true } canvas)
            {
                var point = Vector2.Transform(pixel, canvas.FromPixels);
                // The search below starts at the canvas object, so groups, masks and filters above
                // it are asked here.
                if (LetsThrough(canvas.Object.Parent, point))
                    Find(canvas.Object, point, hits);
            }
    }

    /// <summary>Whether a modal area lies in front of an object.</summary>
    public bool IsCovered(SceneObject target)
    {
        if (!target.ActiveInTree || target.Above<Canvas>() is not { Shows: true })
            return false;
        var renderers = picture.FromBackToFront();
        for (var i = renderers.Length - 1; i >= 0; i--)
            if (renderers[i].Renderer is Canvas { Shows: true } canvas && MeetsModalFirst(canvas.Object, target) is { } covered)
                return covered;
        return false;
    }

    /// <summary>Goes from front to back; null when neither a modal area nor the target is at or below the object.</summary>
    static bool? MeetsModalFirst(SceneObject at, SceneObject target)
    {
        // False is an answer too and ends the search; only null goes on. A child with its own
        // canvas is skipped, as the loop over the renderers deals with that one.
        for (var i = at.ChildCount - 1; i >= 0; i--)
            if (at.Child(i) is { ActiveInTree: true, Alive: true } child && child.Get<Canvas>() == null
                && MeetsModalFirst(child, target) is { } covered)
                return covered;
        // Asked before the modal area, so one on the target itself, or on an ancestor in the same
        // canvas, does not cover it.
        if (at == target)
            return false;
        return at.Get<ModalArea>() is { Live: true } && CanvasGroup.AllowsHits(at) ? true : null;
    }

    static void Find(SceneObject at, Vector2 point, List<Graphic> hits)
    {
        if (!LetsIn(at, point))
            return;
        for (var i = at.ChildCount - 1; i >= 0; i--)
            if (at.Child(i) is { ActiveInTree: true, Alive: true } child && child.Get<Canvas>() == null)
                Find(child, point, hits);
        var components = at.ComponentSpan;
        for (var i = components.Length - 1; i >= 0; i--)
            if (components[i] is Graphic { Live: true, TakesHits: true } graphic && at.Rect.Contains(point))
                hits.Add(graphic);
    }

    static bool LetsThrough(SceneObject? above, Vector2 point)
    {
        for (; above != null; above = above.Parent)
            if (!LetsIn(above, point))
                return false;
        return true;
    }

    /// <summary>
    /// One refusal shuts out the object with everything below it, graphics outside its rectangle
    /// included.
    /// </summary>
    static bool LetsIn(SceneObject at, Vector2 point)
    {
        foreach (var component in at.ComponentSpan)
            if (component is CanvasGroup { Live: true, TakesHits: false }
                || component is ClipMask { Live: true } && !at.Rect.Contains(point)
                || component is IHitFilter filter && component.Live && !filter.Takes(point))
                return false;
        return true;
    }
}
