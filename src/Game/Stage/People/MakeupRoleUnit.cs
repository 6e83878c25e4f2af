using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Stage;

/// <summary>Puts make-up on a person: pictures on the face, beards and moustaches as things to wear. Hair is dressed like clothes.</summary>
public sealed class MakeupRoleUnit(LumoRoleEntity role, bool isGirl)
{
    /// <summary>This one is so bushy that it has a form of its own.</summary>
    private const int BushyBrow = 9;

    public void Load(MakeupRoleData makeupData)
    {
        foreach (var item in makeupData.MakeupDataList) SetRoleItem(item);
    }

    public void SetRoleItem(MakeupRoleItemData item)
    {
        switch (item.category)
        {
            case GameMakeupCategory.Eyecolor:
                SetPicture(LumoRoleRendererID.EyeBall, "mainTexture", "texture/eyes/girl_eyeball_", item.index);
                break;
            case GameMakeupCategory.Eyelash:
                SetPicture(LumoRoleRendererID.Eyelash, "mainTexture", "texture/eyelash/eyelash_", item.index);
                break;
            case GameMakeupCategory.Lipstick:
                SetPicture(LumoRoleRendererID.Head, "_LayerTex1", "texture/lipstick/lipstick_", item.index);
                break;
            case GameMakeupCategory.Eyebrow:
                SetPicture(LumoRoleRendererID.EyeBrow, "mainTexture", "texture/brow/boy_brow_", item.index);
                SetBrowForm(item.index);
                break;
            case GameMakeupCategory.Beard:
                SetHair("beards", item.index);
                break;
            case GameMakeupCategory.Moustache:
                SetHair("moustache", item.index);
                break;
        }
    }

    private void SetPicture(LumoRoleRendererID part, string property, string path, int index) =>
        role.Body.GetRenderer(part)?.Material?.SetTexture(property, Resources.Load<Texture>(path + index.Padded(3)));

    private void SetBrowForm(int index)
    {
        if (isGirl || role.Body.GetRenderer(LumoRoleRendererID.EyeBrow) is not { } brow) return;
        var model = Resources.Load<SceneObject>(index == BushyBrow ? "model/boy_brow_009" : "Role/basic/boy/models/boy_brow");
        if (model?.GetInChildren<SkinnedRenderer>()?.Mesh is { } form) brow.Mesh = form;
    }

    private void SetHair(string category, int index)
    {
        if (isGirl) return;
        if (index == 0) role.Dress.Queue.TakeOff(role.Dress.GetDressIdsByCategory(category));
        else role.Dress.Queue.Wear([$"boy_{category}_{index.Padded(3)}"]);
    }
}
