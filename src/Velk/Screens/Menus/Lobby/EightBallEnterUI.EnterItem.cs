using Engine.UI;
using GameFramework;

namespace NewVelk.UI.MainMenu;

public sealed partial class EightBallEnterUI
{
    /// <summary>A group of opponents: a drawer, and its front that opens and closes it.</summary>
    public sealed class EnterItem : Behaviour
    {
        private const float Open = 230, Closed = 30, Width = 916, Seconds = 0.5f;

        private readonly List<EightBallLevelItem> items = [];
        private Toggle front = null!;
        private LayoutRect drop = null!;
        private Transform arrow = null!;
        private ScrollArea row = null!;
        private Tween? motion;

        /// <summary>The drawer that the player finds open does not choose an opponent for him.</summary>
        private bool isOpenedByCode;

        internal EightBallEnterUI Screen { get; set; } = null!;

        /// <summary>Fills the drawer, and opens it if the chosen opponent is in it.</summary>
        public void SetData(int group)
        {
            FillLevelItems(ConfigMgr.Instance.GetEightBallLevelList(group));
            if (Chosen == 0 && front.IsOn) ChooseLast();
            if (Chosen / 1000 != group) return;
            isOpenedByCode = !front.IsOn;
            front.IsOn = true;
            ShowChosen();
        }

        protected override void OnWake()
        {
            front = Part("BG").Object.Need<Toggle>();
            drop = (LayoutRect)Part("Drop");
            row = Part("Drop/Viewport").Object.Need<ScrollArea>();
            arrow = Part("BG/Arrow");
            front.Changed.Add(OnGroupToggle);
            SetHeight(front.IsOn ? Open : Closed);

            Transform Part(string path) => Transform.Find(path) ?? throw new InvalidOperationException($"{Object.Path} has no {path}.");
        }

        protected override void OnDestroy()
        {
            foreach (EightBallLevelItem item in items) item.Dispose();
        }

        private void FillLevelItems(List<int> ids)
        {
            for (int i = 0; i < ids.Count; i++)
            {
                if (i < items.Count)
                {
                    items[i].RefreshData(ids[i]);
                    continue;
                }
                var item = new EightBallLevelItem(Screen);
                item.SetData(ids[i]);
                item.Instantiate(Screen.LevelItem, row.Content!);
                items.Add(item);
            }
        }

        private void OnGroupToggle(bool isOn)
        {
            AudioControl.I.Play(AudioDefine.Click);
            DropDoAnimaition(isOn ? Open : Closed);
            if (!isOn) return;
            if (!isOpenedByCode) ChooseLast();
            isOpenedByCode = false;
        }

        /// <summary>Chooses the last opponent who is unlocked.</summary>
        private void ChooseLast()
        {
            for (int i = items.Count - 1; i >= 0 && !items[i].SetOn(); i--) { }
            ShowChosen();
        }

        /// <summary>Brings the chosen one into view.</summary>
        private void ShowChosen()
        {
            int at = items.FindIndex(static item => item.IsOn);
            if (at >= 0) row.Position = new(Math.Clamp((at - 2) / (items.Count - 5f), 0, 1), 0);
        }

        private void DropDoAnimaition(float height)
        {
            motion?.Kill();
            motion = Tween.Value(drop.Size.Y, height, Seconds, SetHeight).Bind(this);
        }

        private void SetHeight(float height)
        {
            drop.SizeDelta = new(Width, height);
            arrow.LocalAngles = new(0, 0, 180 * (height - Closed) / (Open - Closed));
        }
    }
}
