/*
 * Lets a bride be dressed by drag and drop. The page builds the dressing room, creates a temporary
 * role in it and makes her a drop place, which the list then needs as the goal of its cards. A
 * drop passes the card's key to PutOn, which adds the item to her dress and finishes the look in a
 * callback.
 */
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Viewer;

/// <summary>
/// A bride beside a list of clothes: up and down it scrolls, sideways a thing comes out and is dropped on her. Shows how things to drag
/// are put together: ./view Wardrobe.
/// </summary>
internal static class Wardrobe
{
    /// <summary>
    /// Compared exactly with an item's category id, capitals included; other categories stay out of
    /// the list.
    /// </summary>
    private static readonly string[] Categories = ["dress", "veil", "shoes", "necklaces", "hair"];

    public static void Register() => PageScene.Register<Page>("Wardrobe");

    private sealed class Page : GameView
    {
        [Inject] public LumoAssetControl AssetControl { get; set; } = null!;
        [Inject] public LumoRoleControl RoleControl { get; set; } = null!;

        private LumoRoleEntity _bride = null!;

        public override void OnFirstFrame()
        {
            base.OnFirstFrame();
            var room = Rooms.Add("dressing");
            foreach (var wall in new[] { "back_wall", "middle_wall", "door" })
                SceneObject.Instantiate(Resources.Load<SceneObject>($"rooms/dressing_{wall}")!);
            _bride = RoleControl.CreateTempRole("Girl", "Girl", room.FindBelow("girl_origin"))!;
            // The animation data must be set before SwitchAnimation, which is called without
            // arguments.
            _bride.Animation.SceneAnimData = new QVSceneAnimationData(AnimationConfig.Get("player01@common_standby"));
            _bride.Animation.SwitchAnimation();
            var place = _bride.Object.Add<DropPlace>();
            place.Dropped += thing => PutOn(thing.ButtonKey!);
            MakeList(Ui.Canvas(Object), place);
        }

        private void MakeList(SceneObject canvas, DropPlace bride)
        {
            var panel = Ui.Card(canvas, "wardrobe/panel", -226, -20, 412, 620).Object.Pin(1, 0.5f);
            var list = Ui.Shelf(panel, 0, -20, 370, 540, new(108), columns: 3);
            foreach (var item in AssetControl.ConfigHolder!.ItemHolderDic.Values)
            {
                // Leaves out items of other categories and those whose first model isn't in the
                // girl's folder. Only that first model is examined, and the case of its path
                // doesn't matter.
                if (!Categories.Contains(item.Category!.id) || !item.modelHolders[0].assetPath.StartsWith("Role/Girl/", StringComparison.OrdinalIgnoreCase)) continue;
                var card = Ui.Button<LumoScrollDragButton>(list.Content, item.id, "wardrobe/item", 0, 0, 108, 108);
                var icon = Ui.Picture(card.Object, "wardrobe/item", 0, 2, 88, 88);
                // The icon has to fit its 88 by 88 square whatever its proportions, so it keeps
                // its shape and isn't set to its native size.
                icon.KeepsShape = true;
                item.LoadIconImage(icon, nativeSize: false);
                // Only the picture comes out; its card stays and shows where it belongs.
                (card.m_DragTrans, card.m_DefaultDragType, card.m_Goal) = (icon.Object, DragMoveType.Horizontal, bride);
                card.m_LiftedSize = 1.6f;
            }
        }

        /// <summary>
        /// The rest waits for the callback, because the materials are to be replaced and the
        /// animation played with the new item on her.
        /// </summary>
        private void PutOn(string item) => _bride.Dress.AddDressItem(item, _ =>
        {
            GameCoupleControl.ReplaceDoubleMaterials(_bride);
            _bride.Animation.Play(AnimationConfig.Get("player01@du_like"));
        });
    }
}
