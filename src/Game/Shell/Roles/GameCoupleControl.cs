using Engine;
using Lumora.Content;

namespace Game.Shell;

/// <summary>Makes the people of a job from its records, and keeps the couple of the last job for the next scene.</summary>
public sealed class GameCoupleControl
{
    private string _jobKey = "";
    private LumoRoleEntity? _girl, _boy;

    /// <summary>Both stand under their parent at its origin.</summary>
    /// <param name="isBasicDress">In their clothes of an ordinary day instead of the wedding's.</param>
    public (LumoRoleEntity Girl, LumoRoleEntity Boy) GetOrCreateCouple(TaskSystem job, SceneObject parent, bool isBasicDress)
    {
        if (_jobKey != job.CustomerKey || !Alive(_girl) || !Alive(_boy))
        {
            Clear();
            (_girl, _boy, _jobKey) = (Create(job.GetRole(GameRoleID.Girl)!, parent), Create(job.GetRole(GameRoleID.Boy)!, parent), job.CustomerKey);
        }
        foreach (var person in (ReadOnlySpan<LumoRoleEntity>)[_girl!, _boy!]) person.Transform.SetParent(parent.Transform, ReparentMode.ResetLocalValues);
        Wear(_girl!, job.GetRole(GameRoleID.Girl)!, isBasicDress);
        Wear(_boy!, job.GetRole(GameRoleID.Boy)!, isBasicDress);
        return (_girl!, _boy!);
    }

    private static LumoRoleEntity Create(GameRoleDB record, SceneObject parent)
    {
        var role = record.roleID == GameRoleID.Girl ? "girl" : "boy";
        var person = LumoRoleEntity.Create(role, record.roleID.ToString(), parent);
        foreach (var look in record.CharacterHomeDatas)
        {
            if (look.category == HomeCategory.Head) person.SetFace(look.index);
            else if (look.category is HomeCategory.SkinColor or HomeCategory.SkinColor_Boy) person.SetSkin(SkinTones.Get(look.category, look.index));
        }
        return person;
    }

    private static void Wear(LumoRoleEntity person, GameRoleDB record, bool isBasicDress) =>
        person.Dress.SetDress([.. record.CharacterHairDatas, .. isBasicDress ? record.CharacterBasicDressDatas : record.CharacterDressDatas]);

    public void Clear()
    {
        if (Alive(_girl)) SceneObject.Destroy(_girl.Object);
        if (Alive(_boy)) SceneObject.Destroy(_boy.Object);
        (_girl, _boy, _jobKey) = (null, null, "");
    }
}
