using System.Collections;
using Engine;

namespace Lumora.Content;

public static class AnimatorExtensions
{
    /// <summary>In seconds; 0 when the animator doesn't have the clip. Of several of one name the last counts.</summary>
    /// <param name="animator">Whose controller is asked.</param>
    /// <param name="clipName">Of the clip.</param>
    /// <param name="layer">Animators have one layer only.</param>
    public static float GetClipLength(this Animator animator, string clipName, int layer) => animator.GetClipLength(clipName);

    /// <summary>A routine that plays a clip and ends with it; at once when the animator doesn't have it.</summary>
    /// <inheritdoc cref="GetClipLength(Animator, string, int)"/>
    public static IEnumerator WaitForPlay(this Animator animator, string clipName, int layer = 0)
    {
        var length = animator.GetClipLength(clipName, layer);
        if (length <= 0) yield break;
        animator.Play(clipName);
        yield return new WaitSeconds(length);
    }
}
