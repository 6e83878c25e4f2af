using System.Collections;
using Engine;

namespace Lumora.Content;

public static class AnimatorExtensions
{
    /// <summary>A routine that plays a clip and ends with it; at once when the animator doesn't have it.</summary>
    public static IEnumerator WaitForPlay(this Animator animator, string clipName)
    {
        var length = animator.GetClipLength(clipName);
        if (length <= 0) yield break;
        animator.Play(clipName);
        yield return new WaitSeconds(length);
    }
}
