/*
 * Gives the state of both faces flat names by passing reads and writes on to the Girl and Boy
 * objects that the class holds. The four static lists are all that is stored here, so a value set
 * through a name is also what Of shows, and the reverse. The methods with isGirl go by their
 * argument, not by CurRoleIsGirl, so one person can be asked about while the other is treated.
 * InitSpaData assigns both faces anew, so read through these names again after it.
 */
using System.Numerics;
using Game.Jobs;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>What belongs to the bride's and the groom's face, by the name of each; <see cref="Of"/> has all of a face together.</summary>
public sealed partial class SpaData
{
    /// <summary>
    /// The first two share the lists of SpaCategoryExtensions; the last two name three steps per
    /// person, which GetCategory hands out.
    /// </summary>
    public static readonly IReadOnlyList<SpaCategory>
        girl_Category = SpaCategoryExtensions.girl_Category,
        boy_Category = SpaCategoryExtensions.boy_Category,
        SceneGilr_Category = [SpaCategory.Cleanser, SpaCategory.Mask, SpaCategory.Mix],
        SceneBoy_Category = [SpaCategory.Cleanser_Boy, SpaCategory.Pimple, SpaCategory.Mix_Boy];

    public SpaCharacterControl m_CharacterControl_girl { get => Girl.Character; set => Girl.Character = value; }
    public SpaCharacterControl m_CharacterControl_boy { get => Boy.Character; set => Boy.Character = value; }

    public QVAnimationData CA_Spa_CloseEyes => Girl.CloseEyes;
    public QVAnimationData CA_Spa_OpenEyes => Girl.OpenEyes;
    public QVAnimationData CA_Face_Pain => Girl.Pain;
    public QVAnimationData CA_Face_Perfume => Girl.Perfume;
    public QVAnimationData CA_Spa_CloseEyes_boy => Boy.CloseEyes;
    public QVAnimationData CA_Spa_OpenEyes_boy => Boy.OpenEyes;
    public QVAnimationData CA_Face_Pain_boy => Boy.Pain;
    public QVAnimationData CA_Face_Perfume_boy => Boy.Perfume;
    /// <summary>
    /// Entries can be null, so check the one picked before using it.
    /// </summary>
    public List<QVAnimationData?> PaintZhenAnimationDatas => Girl.Wince;
    public List<QVAnimationData?> PaintZhenAnimationDatas_boy => Boy.Wince;

    public Vector2[] m_PimplePos { get => Girl.Pimples; set => Girl.Pimples = value; }
    public Vector2[] m_PimplePos_boy { get => Boy.Pimples; set => Boy.Pimples = value; }
    public SpaItemData m_PouchData { get => Girl.EyeBags; set => Girl.EyeBags = value; }
    public SpaItemData m_PouchData_boy { get => Boy.EyeBags; set => Boy.EyeBags = value; }
    public SpaItemData m_ConcealerData { get => Girl.Blemishes; set => Girl.Blemishes = value; }
    public SpaItemData m_ConcealerData_boy { get => Boy.Blemishes; set => Boy.Blemishes = value; }
    /// <summary>
    /// Null and empty differ: IsCleaserFinished is true for an empty list alone, so null counts as
    /// unfinished, while assigning an empty list ends the creaming at once.
    /// </summary>
    public List<Vector2>? PaintPosList { get => Girl.Cream; set => Girl.Cream = value; }
    public List<Vector2>? boy_PaintPosList { get => Boy.Cream; set => Boy.Cream = value; }
    public List<Vector2>? NozzlePos { get => Girl.Rinse; set => Girl.Rinse = value; }
    public List<Vector2>? boy_NozzlePos { get => Boy.Rinse; set => Boy.Rinse = value; }

    public Vector2[] PimplePosition(bool isGirl) => Of(isGirl).Pimples;

    public SpaItemData PouchPosition(bool isGirl) => Of(isGirl).EyeBags;

    public SpaItemData ConcealerPosition(bool isGirl) => Of(isGirl).Blemishes;

    public List<Vector2>? PaintPositionList(bool isGirl) => Of(isGirl).Cream;

    public List<Vector2>? NozzlePosition(bool isGirl) => Of(isGirl).Rinse;

    /// <summary>Cream is everywhere.</summary>
    public bool IsCleaserFinished(bool isGirl) => Of(isGirl).Cream is { Count: 0 };

    public static IReadOnlyList<SpaCategory> GetCategory(bool isGirl) => isGirl ? SceneGilr_Category : SceneBoy_Category;
}
