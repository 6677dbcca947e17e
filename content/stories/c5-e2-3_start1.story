place last-stage
light dim
music music/boss
enter オストレル -3.5
enter アヴレル -1.6
enter ニムサ -2.6
enter 幕引き 2.5
幕引き「おいでになりましたか。／あの方は、もう、まぶたが重くていらっしゃる。」
幕引き「いつものように、お転びなさい。／毛布は、あたためてございます。」
アヴレル smile「いままで、ありがと。あの毛布、大好きだよ。」
sound blaze
hop アヴレル
アヴレル point「でも今夜は、転ばない！」
ニムサ point「七十年ぶんの勘定、締めさせてもらうわ。」
オストレル point「……最後の頁を、めくります。」
shake
sound thunder
幕引き attack「ならば、幕の内にて。／――開演でございます！」
